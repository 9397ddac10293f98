using System.Collections;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;
using Velmor.Game.Map;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using static Velmor.Game.CoreBridge.OrvelEngine;

namespace Velmor.Game.CoreBridge;

/// <summary>One change to another script, from the loading picture to the core's first step in it.</summary>
sealed class ScriptChange(OrvelEngine engine, ScriptRequest request)
{
    const int FadeOutFrames = 30;
    const int AboveAllScreens = 20000;

    readonly string script = request.Name;
    readonly string file = request.Name + ".cft";
    readonly bool isNewGame = request.IsNewGame != 0;
    int fadeFramesLeft;

    static bool IsInRoom => NetworkManager.GameConnection is { IsRoomConnected: true };

    public IEnumerator LoadScript()
    {
        try
        {
            yield return Change();
        }
        finally
        {
            // A change that was stopped must not keep the gate shut for all later ones.
            if (engine.loadStatus == ScriptLoadStatus.Loading) engine.loadStatus = ScriptLoadStatus.Failed;
        }
    }

    IEnumerator Change()
    {
        CoverScreen();
        for (; SceneLoader.Instance.IsLoading; fadeFramesLeft--) yield return null;
        // This ends the jobs of the former script. The change's own job is among them, but goes on.
        AnnounceChangeScript();
        // The way home and the shore behind the last fight are the player's own.
        var isOfRoom = request.IsFromRoom && script is not (OrvelScriptFile.world or OrvelScriptFile.last_5);
        yield return ResumePoint.Save(file, isNewGame, request.StageId, engine.TakeResumeDataStart(), isOfRoom);
        ClearScriptTimers();

        QuendPluginIF.Orvel_ScriptChanging(file);
        yield return null;
        if (!engine.SystemTables.isSystemCfdLoaded)
        {
            QuendPluginIF.Orvel_Destroy();
            yield return engine.SystemTables.LoadPersistentAsset();
        }
        yield return LoadScene();
        AudioManager.Instance?.SetMute(AudioManager.SoundVolumeType.VOICE, false);
        AudioManager.Instance?.SetMute(AudioManager.SoundVolumeType.BATTLE_VOICE, false);

        byte[]? bytes = null;
        yield return CoreFiles.LoadScript(file, read => bytes = read);
        if (bytes is null)
        {
            Current.Log.Error($"The script {file} can't be read.");
            GiveUp();
            yield break;
        }
        QuendPluginIF.Orvel_Load(script, bytes, symbols: []);
        if (isNewGame) QuendPluginIF.Orvel_InitNewGame();

        if (NetworkManager.GameConnection is { IsRoomConnected: true } room)
        {
            yield return engine.Members.WaitFor(room);
            if (!GoesOnWithMembers(room)) yield break;
        }
        QuendPluginIF.Orvel_ScriptChanged(file, 1);
        Finish();
    }

    void CoverScreen()
    {
        CameraProxy.DestroyRender3DCam();
        engine.OnScriptLoading();
        engine.fadeManager?.setBlur(iUseFlg: 0, iFadeOutFrame: 0, iIgnoreFrame: 0, fAlpha: 1, iFastFlg: 0, iAlwaysFlg: 1, iBias: 0);
        engine.fadeManager?.ResetSortingOrder();
        MyTouchPad.SetUserControl(false);
        engine.SetUserControl(false);
        Current.Log.Info($"LoadScript: Begin {file}");
        NowLoadingIndicator.Instance?.Display();
        if (!request.FadeOut || FadeManager.IsVisibleFadeOutScreen()) return;

        fadeFramesLeft = FadeOutFrames;
        FadeManager.BlackOutScreen(FadeOutFrames);
        engine.fadeManager?.AddSortingOrder(AboveAllScreens);
        engine.enableFadeManager = true;
    }

    static void ClearScriptTimers()
    {
        if (NetworkManager.Sequencer?.Timer is not { } timers) return;
        for (var id = 0; id < timers.GetBufferSize(); id++) timers.ClearTimer(id);
    }

    // Who plays alone gets the game scene with the first map. In a room it has to stand before the others' objects arrive.
    IEnumerator LoadScene()
    {
        if (engine.IsOpeningEndingScene())
        {
            yield return WaitForFadeOut();
            yield return SceneLoader.LoadSceneCo(MapNames.EmptyScene, null, LoadSceneMode.Single, force: true);
            engine.enableFadeManager = false;
        }
        else if (IsInRoom && !GameScene.IsLoaded)
        {
            yield return WaitForFadeOut();
            yield return GameScene.Load();
            engine.fadeManager?.ResetSortingOrder();
            engine.enableFadeManager = false;
        }
    }

    IEnumerator WaitForFadeOut()
    {
        for (; fadeFramesLeft >= 0 && FadeManager.IsFadeOutExecuting(); fadeFramesLeft--) yield return null;
    }

    bool GoesOnWithMembers(IGameConnectionManager room)
    {
        switch (engine.Members.Result)
        {
            case MemberWait.Outcome.Arrived:
                engine.Members.WatchHost(room, until: engine.IsScriptLoaded);
                return true;
            case MemberWait.Outcome.Cancelled:
                engine.NotifyScriptInitialized();
                engine.loadStatus = ScriptLoadStatus.Completed;
                return false;
            default:
                engine.NotifyScriptInitialized();
                engine.loadStatus = ScriptLoadStatus.Failed;
                ConnectingDisplay.Hide();
                room.ForcedLeaveRoom(isRetryMode: false, isFastReturnToWorld: false, shouldChangeScript: true);
                return false;
        }
    }

    /// <summary>Without the script there is only the way back to the title.</summary>
    public void GiveUp()
    {
        engine.NotifyScriptInitialized();
        engine.loadStatus = ScriptLoadStatus.Failed;
        NowLoadingIndicator.Instance?.Hide();
        // This script may have overtaken a return to the title, which would otherwise count as still under way.
        engine.ClearState();
        if (script == OrvelScriptFile.qarn_9)
        {
            EndWithoutTitle();
            return;
        }
        TellOfDamage();
        engine.RequestGoToTitle();
    }

    void Finish()
    {
        ActorCacheManager.Instance?.Clear(ActorCacheManager.Category.Player, unloadAssets: false);
        if (ContinuesLastStages()) ActorCacheManager.Instance?.Clear(ActorCacheManager.Category.Temporary, unloadAssets: true);
        engine.OnScriptChanged();
        ActionIndicator.Instance?.Owner.Active = true;

        var hasLostRoom = RoomManager.IsStartMulti && RoomManager.IsSingleMode;
        if (hasLostRoom && NetworkManager.GameConnection is { } connection)
        {
            connection.LeaveForWorld();
            RoomManager.IsStartMulti = false;
            return;
        }
        RoomManager.IsStartMulti = false;
        AnnouncePostChangedScript(script);
        Current.Log.Info($"LoadScript: End {file}");
    }

    // The scripts at the journey's end follow one another without the world map, where their many models would be let go.
    bool ContinuesLastStages() => engine.GetNowStageNo() switch
    {
        31 or 49 => script.StartsWith("last_", StringComparison.Ordinal),
        32 => script.StartsWith("skyvo_", StringComparison.Ordinal),
        _ => false,
    };
}
