/*
 * Leads a new game through its two name inputs and into the opening of the diary.
 * InitUserNameKeyboardMake starts a routine that waits for the menu layer and sets up the
 * backdrop, then asks for the online name if one is needed. InitVillageKeyboardMake asks for the
 * village's name and afterwards zooms into the book with the camera that the backdrop added. Both
 * keyboards go through AskForName and hang below parentTree.
 */
using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.WorldMap;

// A new game asks for the player's online name and for that of the village; then the diary opens.
partial class WorldMapAssetLoader
{
    const string BackdropLayer = "ForegroundLayers/LayerGroup1/menuback(Clone)";
    const string BookModel = "f052(Clone)";
    /// <summary>
    /// Whole-number division: a frame rate of 30 would give 2 frames, one of 60 a single frame.
    /// </summary>
    const int ZoomDelayFrames = 60 / Clock.FrameRate;
    const float ZoomDegrees = 8;
    const float ZoomSeconds = 1;

    Routine? bgAnimeSetYieldo;

    static SceneObject? Book => GetWorldMapObject(ObjectHolder.Transform?.Owner, BookModel);

    /// <summary>The first child whose name holds this one.</summary>
    public static SceneObject? GetWorldMapObject(SceneObject? objectRoot, string objectName) =>
        objectRoot?.Children.FirstOrDefault(child => child.Name.Contains(objectName, StringComparison.Ordinal));

    /// <summary>
    /// True only when neither the network nor the local player has a name and the network isn't
    /// closed.
    /// </summary>
    public static bool CheckUserNameInput() =>
        string.IsNullOrEmpty(NetworkManager.UserName) && string.IsNullOrEmpty(ApplicationController.Instance?.Get_LocalPlayerName())
        && !NetworkManager.IsClosed;

    public void InitUserNameKeyboardMake()
    {
        World.Routines.Stop(bgAnimeSetYieldo);
        bgAnimeSetYieldo = StartRoutine(SetBgAndObjectCamera());
        if (!CheckUserNameInput())
        {
            // Without a keyboard nobody else would report the end of this step, so the core is
            // told at once.
            QuendPluginIF.Orvel_CallWorldParam((int)OrvelFunctionCode.OnWorldParam.ON_WMFUNC_USER_NAME_END, 0, 0);
            return;
        }
        WorldMapDialogs.Tell(MultiMatchingText.InputOnlinePlayerName, GoAdventureText.Next, () => AskForName(ScreenSource.UserName, null));
    }

    public void InitVillageKeyboardMake()
    {
        // From here on a game is loaded, which the HUD of the world map waits for.
        ApplicationController.Instance?.LoadSlotNo = 0;
        AskForName(ScreenSource.VillageName, () =>
        {
            // A backdrop still waiting for its layer must not add its camera after this point.
            World.Routines.Stop(bgAnimeSetYieldo);
            if (World.Find(NamingBackdrop.CameraName)?.Get<Camera>() is { } camera) StartYieldo(ZoomIntoBook(camera));
        });
    }

    static IEnumerator SetBgAndObjectCamera()
    {
        SceneObject? layer = null;
        while (layer is null)
        {
            yield return null;
            layer = LayerFactory.Instance?.Owner.Find(BackdropLayer);
        }
        NamingBackdrop.Surround(layer, Book);
    }

    static IEnumerator ZoomIntoBook(Camera camera)
    {
        for (var frame = 0; frame < ZoomDelayFrames; frame++) yield return null;
        Book?.GetInChildren<Animator>()?.SetTrigger("Open");
        // The camera may have gone during the delay. Only the book's camera narrows its view, so
        // the picture behind doesn't grow.
        camera.OrNull()?.Owner.Tween(camera.FieldOfView, ZoomDegrees, ZoomSeconds, degrees => camera.FieldOfView = degrees);
    }

    /// <summary>
    /// The keyboard is destroyed before the next step runs. Without a keyboard that step doesn't
    /// run, as only the keyboard's own callback starts it.
    /// </summary>
    void AskForName(ScreenSource source, Action? then) => Load(source, parentTree, keyboard =>
    {
        keyboard?.Active = true;
        keyboard?.Get<NameInputController>()?.Init(() =>
        {
            keyboard.Destroy();
            then?.Invoke();
        });
    });
}
