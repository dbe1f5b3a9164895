// What the framework does with the world: taps on it, objects from pools, and UI that follows it.
#include "engine/assets/asset_manager.h"
#include "engine/assets/pool_manager.h"
#include "engine/game_manager.h"
#include "engine/panels/button_click.h"
#include "engine/panels/guide_ctrl.h"
#include "engine/spare/shader_help.h"
#include "engine/spare/ui_particl_effect_manager.h"
#include "engine/world/carmer_manager.h"
#include "engine/world/raycast_manager.h"
#include "engine/world/screen_to_world_manager.h"
#include "game/globe_function.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "host/ground/physics.h"
#include "host/objects/scene.h"
#include "map/world/beam_camera_manager.h"
#include "rules/camp/camp_events.h"
#include "rules/time_manager.h"
#include "tests/harness.h"
#include "tests/host/bundles.h"

using namespace TessaryGame;

namespace {

// Runs small scenes through the host and checks what the managers make of them. For taps, a
// fixture puts a camera before a house, sends touches frame by frame, and reads the outcome from a
// hook that notes each call with the name of the object hit. The tests of pools, particles and
// assets write bundle files into a folder first and start the host with it, so that loading takes
// its usual path. Much of the work happens in later frames, so time has to run between an action
// and its check.
struct NotingHook : EngineInterfaceManager
{
	vector<string> notes;
	void HandleDown(Object& hit) override { notes.push_back("down " + hit.name); }
	void HandleCompareTag(Object& hit) override { notes.push_back("tap " + hit.name); }
};

// A camera looks at one house in the middle of the screen.
struct TapTest : testing::Test
{
	Host host;
	NotingHook* hook = nullptr;
	// Members are built in the order they stand in, so the host is already there when the screen
	// is measured.
	vec2 middle = ScreenSize() / 2.f;

	void SetUp() override
	{
		Object& managers = New("Manager");
		managers.Add<RaycastManager>();
		hook = &managers.Add<NotingHook>();
		// Touches reach the hook by way of the GameManager; without this link the notes would stay
		// empty.
		managers.Add<GameManager>().engineInterfaceManager = hook;
		Object& eye = New("eye");
		eye.SetPosition({0, 0, -10});
		eye.Add<Camera>().size = 10;
		eye.Add<CarmerManager>();
		New("house").Add<Collider>().size = vec3(2);
	}
	// Presses in the middle, moves away by the given amount, comes back, holds, lets go, and
	// returns the notes. Each step has a frame of its own, so the move is seen although the finger
	// ends where it began.
	vector<string> Touch(vec2 by, float seconds)
	{
		hook->notes.clear();
		host.TouchDown(0, middle);
		host.Frame();
		host.TouchMove(0, middle + by);
		host.Frame();
		host.TouchMove(0, middle);
		host.RunFor(seconds);
		host.TouchUp(0);
		host.Frame();
		host.Frame();
		return hook->notes;
	}
};

}

TEST_F(TapTest, TapsAreShortAndStayInPlace)
{
	const vector<string> tap{"down house", "tap house"}, press{"down house"};
	// The four cases close in on the limits: a finger may stray 19 but not 21, and stay 1.4
	// seconds but not 1.6.
	EXPECT_EQ(Touch({19, 0}, .1f), tap);
	EXPECT_EQ(Touch({21, 0}, .1f), press) << "a drag that came back";
	EXPECT_EQ(Touch({0, 0}, 1.4f), tap);
	EXPECT_EQ(Touch({0, 0}, 1.6f), press) << "too long";

	hook->notes.clear();
	host.TouchDown(0, middle);
	host.Frame();
	// The first finger neither moves nor stays long, so it would pass for a tap if the second one
	// did not rule that out.
	host.TouchDown(1, middle + vec2(0, 300));
	host.Frame();
	host.TouchUp(1);
	host.Frame();
	host.Frame();
	host.TouchUp(0);
	host.Frame();
	EXPECT_EQ(hook->notes, press) << "a pinch with one finger at rest";

	Object& canvas = New("canvas");
	canvas.Add<Canvas>();
	Object& panel = New("panel", &canvas);
	panel.Add<Image>();
	// Stretched over the whole canvas, the image also covers the middle, where the touches land.
	panel.GetRect()->Stretch();
	EXPECT_EQ(Touch({0, 0}, .1f), vector<string>()) << "it began over the UI";

	panel.Hide();
	host.TouchDown(0, middle);
	host.Frame();
	// The press has already reached the house, so "down" is noted; the panel is there only for the
	// release, which must not become a tap.
	panel.Show();
	host.TouchUp(0);
	host.Frame();
	EXPECT_EQ(hook->notes, press) << "a panel has come between";
}

TEST_F(TapTest, LayersFollowTheZoomAndLowerKindsAreDrawnOverHigherOnes)
{
	Object& canvas = New("canvas");
	canvas.Add<Canvas>();
	Object& root = New("WorldToScreenTrans", &canvas);
	root.Add<Rect>().Stretch();
	auto& layers = root.Add<ScreenToWorldManager>();
	Object& free = New("FollowParentRectTrans", &root);
	free.Add<Rect>().Stretch();
	layers.FollowParentRectTrans = free;

	Object& tag = New("tag");
	tag.Add<Rect>();
	Object& bar = New("bar");
	bar.Add<Rect>();
	layers.AddChild(tag, FollowParent_Enum::F_BuildTag);
	layers.AddChild(bar, FollowParent_Enum::F_HpPar);
	// Siblings with a higher index are drawn later, so the bar's layer covers the tag's.
	EXPECT_GT(bar.Parent()->Index(), tag.Parent()->Index());
	// Twice the size shows twice as much of the world, so after a frame the layers shrink from 1
	// to 10 / 20 = .5.
	MainCamera()->size = 20;
	host.Frame();
	EXPECT_EQ(tag.Parent()->Scale(), vec3(.5f));
	EXPECT_EQ(layers.GetUILocalPostion(vec3(0)), vec2(0)) << "the middle of the screen";
	layers.ClearAll();
	EXPECT_FALSE(root.Child("F_BuildTag"));
}

TEST(PoolManagerTest, TheTemplateIsLoadedOnceAndItsBundleClosed)
{
	const BundleFolder folder;
	folder.Write("buildtag.xml", "<model><object name='face'/></model>");
	Host host(folder.With());
	ShowLog(false);
	ScenePoolManager& pool = ScenePoolManager::Instance();
	Object* const first = pool.LoadGameobjFromPool("BuildTag");
	ASSERT_TRUE(first && first->IsLive());
	EXPECT_EQ(AssetManager::Instance().GetRefenceCount("BuildTag"), 0);
	// The object goes back after one second: it is still live at .9 and gone at 1.1. The next
	// request then gets the same object again, not a new copy.
	pool.DespawnOne(*first, 1);
	host.RunFor(.9f);
	EXPECT_TRUE(first->IsLive());
	host.RunFor(.2f);
	EXPECT_FALSE(first->IsLive());
	EXPECT_EQ(pool.LoadGameobjFromPool("BuildTag"), first);
	EXPECT_EQ(pool.LoadGameobjFromPool("Nothing"), nullptr);
	// A second pool from the same template has its own objects, so the sign differs from the first
	// one but has the same child.
	pool.CreatePool("Sign", AssetManager::Instance().LoadGameobjPool("BuildTag"), {});
	Object* const sign = pool.LoadGameobjFromPool("Sign");
	EXPECT_TRUE(sign && sign != first && sign->Child("face"));
	EXPECT_EQ(&ScenePoolManager::Instance(), &pool);
}

TEST(BeamCameraTest, TheWagonOfTheMapIsLitAtNight)
{
	Game game;
	game.Start();
	BeamCameraManager& beam = *BeamCameraManager::Instance();
	TimeManager& time = *TimeManager::Instance();
	const Camera* const main = MainCamera();
	// Sets day or night before raising the event, then tells whether the beam's camera and its
	// light are on. An id of -1 turns both off, even at night.
	const auto see = [&](int id, int night) {
		time.sumOrMoon = night;
		Module<CampEvents>().BeamCameraEvent.Raise(id);
		return std::pair(beam.BeamCamera->enabled, beam.lightGb->IsLive());
	};
	EXPECT_EQ(see(0, 0), std::pair(true, false));
	EXPECT_EQ(see(180, 1), std::pair(true, true));
	// The beam has a camera of its own, which must not take over as the main one.
	EXPECT_EQ(MainCamera(), main);
	EXPECT_EQ(see(-1, 1), std::pair(false, false));
}

TEST(ParticlesTest, EffectsAreKnownByTheObjectAroundThem)
{
	const BundleFolder folder;
	folder.Write("effects.xml",
	    "<model name='UIParticlEffectMgr'><UIParticlEffectManager/>"
	    "<object name='a'><Particles playWhenShown='false'/></object>"
	    "<object name='b'><object name='c'><Particles playWhenShown='false'/></object></object></model>");
	Host host(folder.With());
	ShowLog(false);
	Object& effects = *AssetManager::Instance().LoadGameobj("effects", true);
	effects.name = "UIParticlEffectMgr";
	UIParticlEffectManager& manager = *UIParticlEffectManager::Instance();
	const Particles& inner = *effects.Child("b")->Child("c")->Get<Particles>();
	// Effects go by the names of the manager's direct children. "c" lies one level deeper and
	// starts nothing, while "b" plays the particles inside it. They do not play when shown, so
	// only these calls can start them.
	manager.PlayUIParticlEff("c", vec3(1));
	EXPECT_FALSE(inner.IsPlaying());
	manager.PlayUIParticlEff("b", vec3(1));
	EXPECT_TRUE(inner.IsPlaying());
	EXPECT_EQ(inner.object.Position(), vec3(1));
	manager.PlayUIParticlEff("a", vec3(2));
	EXPECT_EQ(effects.Child("a")->Position(), vec3(2));
}

TEST(AssetManagerTest, ReferencesAndLateCallbacks)
{
	const BundleFolder folder;
	folder.Write("words.txt", "hello");
	folder.Write("tree.xml", "<model/>");
	Host host(folder.With());
	ShowLog(false);
	AssetManager& assets = AssetManager::Instance();
	for(int i = 0; i < 3; ++i) EXPECT_EQ(*assets.LoadAsset<string>("Words", "words.txt"), "hello");
	// Three loads count three references, whatever the case of the name. One plain unload leaves
	// two; with the last argument true, the rest go at once.
	assets.UnloadAsset("words", false, false);
	EXPECT_EQ(assets.GetRefenceCount("words"), 2);
	assets.UnloadAsset("words", false, true);
	EXPECT_EQ(assets.GetRefenceCount("words"), 0);

	int called = 0, found = 0;
	for(const char* const name : {"tree", "tree", "none"})
		assets.LoadAssetAsync(name, name, [&](const Asset<Object>& asset) {
			++called;
			found += asset != nullptr;
		});
	// Callbacks wait for a later frame even if the asset is there at once, so the caller can
	// finish its own work first.
	EXPECT_EQ(called, 0);
	host.RunFor(.1f);
	EXPECT_EQ(called, 3) << "also for what is missing";
	EXPECT_EQ(found, 2);

	const auto count = [&](const Asset<Object>&) { ++called; };
	// The outer callback does not count itself, so the one added to the 3 comes from the request
	// made inside it.
	assets.LoadAssetAsync("tree", "tree", [&](const Asset<Object>&) { assets.LoadAssetAsync("tree", "tree", count); });
	host.RunFor(.1f);
	EXPECT_EQ(called, 4) << "a callback may ask for the same again";
}

TEST(SheetTest, FramesRunFromTheTopLeftRowByRow)
{
	Host host;
	Object& object = New("flame");
	auto& image = object.Add<Image>();
	ShaderHelp::PlayUIAnimation(&image, 2, 2, 10);
	host.Frame();
	// The region reads left, bottom, right, top with the bottom at 0, so the first of the 2 by 2
	// frames is the upper left quarter.
	EXPECT_EQ(image.region, vec4(0, .5f, .5f, 1));
	// At 10 frames a second, .25 seconds lead to frame index 2: column 0 of the second row.
	host.RunFor(.25f);
	EXPECT_EQ(image.region, vec4(0, 0, .5f, .5f)) << "the third frame begins the lower row";
	ShaderHelp::PauseUIAnimation(&image);
	host.RunFor(1);
	EXPECT_EQ(image.region, vec4(0, 0, .5f, .5f));
	// Pausing keeps the current frame, while stopping goes back to the first one at once.
	ShaderHelp::StopUIAnimation(&image);
	EXPECT_EQ(image.region, vec4(0, .5f, .5f, 1));
}

TEST(WidgetTest, AHeldButtonRepeatsAndAMaskLetsItsTargetThrough)
{
	Host host;
	Object& canvas = New("canvas");
	canvas.Add<Canvas>();
	Object& plus = New("plus", &canvas);
	plus.Add<Image>();
	auto& button = plus.Add<ButtonClick>();
	int presses = 0;
	button.onPress = [&] { ++presses; };
	host.Tap(plus);
	EXPECT_EQ(presses, 1);
	host.TouchDown(0, ScreenSize() / 2.f);
	host.RunFor(.75f);
	EXPECT_EQ(presses, 1 + 4) << "after .4, .5, .6 and .7 seconds";
	// The finger is still down here, so the repeats have to check this each time and not only at
	// the press.
	button.usable = false;
	host.RunFor(.5f);
	EXPECT_EQ(presses, 5);
	host.TouchUp(0);
	host.Frame();
	button.usable = true;
	host.TouchDown(0, ScreenSize() / 2.f);
	host.RunFor(.45f);
	EXPECT_EQ(presses, 6);
	// One full height from the centre is outside the button. Neither the further second nor the
	// release may count.
	host.TouchMove(0, ScreenSize() / 2.f + vec2(0, plus.GetRect()->Size().y));
	host.RunFor(1);
	host.TouchUp(0);
	host.Frame();
	EXPECT_EQ(presses, 6) << "whoever slides off wants no more";

	Object& mask = New("mask", &canvas);
	mask.Add<Image>();
	mask.GetRect()->Stretch();
	auto& guide = mask.Add<CircleGuideCtrl>();
	host.Tap(plus);
	EXPECT_EQ(presses, 6) << "without a target it takes every press";
	guide.Play(*plus.Get<Image>());
	// The hole needs time to close in on its target. It ends at about the length of the button's
	// diagonal, and a tap inside it reaches the button below.
	host.RunFor(3);
	EXPECT_NEAR(guide.Hole(), glm::length(plus.GetRect()->Size()), 1);
	host.Tap(plus);
	EXPECT_EQ(presses, 7);
}
