/*
 * Checks what is loaded for the world map and when a load counts as finished: models by handle,
 * the book in the opening script, and screens with their callbacks. The tests boot without
 * travelling, since they look at the loading itself. They start a load inside the game, let frames
 * pass and then see which objects exist and which callbacks have run.
 */
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;

namespace Velmor.Scenarios;

public sealed class WorldMapLoaderTests : WorldMapRun
{
    static WorldMapAssetLoader Loader => WorldMapAssetLoader.Instance!;

    [Fact]
    public unsafe void The_load_is_complete_when_all_models_stand_also_a_missing_one_but_not_for_one_that_never_comes()
    {
        Run.Boot();
        // The game keeps the bare addresses of both arrays over many frames. Pinning stops them
        // from being moved, and KeepAlive at the end stops the ids from being collected while the
        // load may still read them.
        var ids = GC.AllocateArray<short>(34, pinned: true);
        var wait = GC.AllocateArray<float>(1, pinned: true);
        ids[0] = ids[9] = 85;
        ids[33] = 998;
        var task = Ask(() =>
        {
            var param = new LoadWorldMapDataParam
            {
                dataTablePtr = Marshal.UnsafeAddrOfPinnedArrayElement(ids, 0),
                maxAnimWaitPtr = Marshal.UnsafeAddrOfPinnedArrayElement(wait, 0),
                handleTop = 221,
            };
            return GameProxy.LoadWorldMapData((nint)(&param));
        });
        // A model's handle is handleTop plus its index, so index 9 is 221 + 9 = 230. It is
        // cancelled anew in each frame and never arrives, yet the task has to complete. Indexes 0
        // and 33 give the handles 221 and 254 that are expected below, the latter although its
        // model 998 is missing.
        for (var frame = 0; frame < 100 && !Ask(() => OrvelAsyncTaskController.IsCompleted(task)); frame++)
        {
            Do(() => CharacterFactory.Instance!.CancelCreationByHandle(230));
            Run.Play("wait 1");
        }

        Assert.Equal(78, wait[0]);
        Assert.Equal([221, 254], Ask(() => Enumerable.Range(221, 34).Where(h => NativeObjDatabase.Instance.Find(h) is not null).ToList()));
        Assert.False(Hud.Owner.Active);
        GC.KeepAlive(ids);
    }

    [Theory]
    [InlineData("Tamsin", true)]
    [InlineData("", false)]
    public void Only_the_village_is_asked_for_when_no_online_name_is_needed_and_then_the_book_opens(string name, bool isServiceOpen)
    {
        Run.Boot();
        Do(() =>
        {
            ApplicationController.Instance!.Set_LocalPlayerName(name);
            ApiController.Instance!.NetworkService = isServiceOpen;
        });
        Run.Play("start kq44_1\nread 1500\nuntil screens~VillageNameInput 600\nwait 20\ntap Decide\nwait 30");
        var camera = Run.Client.Ask(world => world.Find("ObjectCamera")!.Get<Camera>()!);
        // The camera is still closing in on the book at this point. 20 frames later it must have
        // come to rest at 8.
        Assert.InRange(camera.FieldOfView, 9, 40);
        Run.Play("wait 20");
        Assert.Equal(8, camera.FieldOfView, 0.01f);
        var book = Ask(() => WorldMapAssetLoader.GetWorldMapObject(ObjectHolder.Transform!.Owner, "f052")!.GetInChildren<Animator>()!);
        Assert.Equal(Animator.Hash("LieOpen"), book.CurrentState().NameHash);

        Run.Play("until script=world 120\nuntil loading=false 300");
        Assert.Null(Run.Client.Ask(world => world.Find("bgImage")));
    }

    [Fact]
    public void A_screen_that_stays_is_loaded_once_and_one_whose_parent_has_gone_not_at_all()
    {
        Run.Boot();
        var calls = 0;
        Run.Do(world =>
        {
            UIController.friendUI = world.AddTemplate("Friends").Add<FriendUI>();
            // The screen exists already, so the callback has to run within the call itself; the
            // count is checked before any frame passes.
            Loader.InitFriend(null, () => calls++);
            Assert.Equal(1, calls);

            var parent = world.AddObject("Parent");
            Loader.InitTutorial(parent, () => calls++);
            // The parent goes while the load is still under way. The callback may then not run at
            // all, so the count stays at 1, and no tutorial screen may be left behind.
            parent.Destroy();
        });
        Run.Play("wait 20");
        Assert.Equal((1, null), (calls, Ask(() => UIController.TutorialUI)));
    }
}
