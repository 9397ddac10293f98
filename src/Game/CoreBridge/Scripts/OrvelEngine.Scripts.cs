using R3;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Sync;
using Velmor.Game.Ui;
using Velmor.Game.Web;

namespace Velmor.Game.CoreBridge;

// Which script runs, how far it has come, and the way to another one.
partial class OrvelEngine
{
    const string OpeningAndEndingPrefix = "kq44_";

    const YieldoManager.DisposeMask ScriptChangeMask =
        YieldoManager.DisposeMask.OnLoadScript | YieldoManager.DisposeMask.OnResetGame | YieldoManager.DisposeMask.OnTimeoutNetwork;

    readonly ReactiveProperty<bool> isScriptLoadComplete = new();
    readonly ReactiveProperty<bool> isScriptLoaded = new();
    readonly ReactiveProperty<bool> isScriptInitialized = new();

    [Setting] ShaderList? shaderVariantCollectionOp;
    [Setting] ShaderList? shaderVariantCollectionEd;

    ScriptChange? nextChange;
    Routine? runningChange;
    string currentScript = "";
    bool isResumeDataStartFlg;

    /// <summary>The core has all that the script needs, and the loading picture is gone.</summary>
    public ReadOnlyReactiveProperty<bool> IsScriptLoadComplete => isScriptLoadComplete;

    /// <summary>The core has begun the script.</summary>
    public ReadOnlyReactiveProperty<bool> IsScriptLoaded => isScriptLoaded;

    /// <summary>The script is through with its opening.</summary>
    public ReadOnlyReactiveProperty<bool> IsScriptInitialized => isScriptInitialized;

    /// <summary>The loading picture of a script stands. False while there is no script at all, as at the title.</summary>
    public bool IsLoadingAScript => currentScript.Length > 0 && IsScriptLoading;

    /// <summary>Set once the first script has been loaded.</summary>
    internal bool isInitialized { get; set; }

    /// <summary>From the request for a script until its loading picture has gone.</summary>
    internal bool IsScriptLoading => loadStatus != ScriptLoadStatus.None || !isScriptLoadComplete.Value;

    ScriptRequestQueue ScriptRequests => field ??= new(this);

    public string GetCurrentScriptName() => currentScript;

    public bool IsOpeningEndingScene() => currentScript.StartsWith(OpeningAndEndingPrefix, StringComparison.Ordinal);

    public bool CheckScriptLoadEnd() => isScriptLoadComplete.Value;

    public void ScriptLoadCompleteFlgON() => isScriptLoadComplete.Value = true;

    public void NotifyScriptLoaded() => isScriptLoaded.Value = true;

    public void NotifyScriptInitialized()
    {
        isScriptInitialized.Value = true;

        // A change of stage has loaded them already, but a script may follow another at the same place.
        AudioManager.Instance?.LoadNpcVoice();
        AudioManager.Instance?.LoadEventVoice();
        ScriptRequests.Serve();
    }

    /// <summary>Asks for another script, named without extension. It is loaded over the next frames, once no other one is.</summary>
    /// <param name="onExecute">Runs when the request has had its turn, before the script is loaded.</param>
    public void ChangeScript(string? scriptName, int isNewGame, int stageId, bool fadeOut = false,
        bool shouldWaitForScriptInitialized = false, Action? onExecute = null)
    {
        if (string.IsNullOrEmpty(scriptName)) return;
        if (IsScriptName(scriptName))
            ScriptRequests.Add(new(scriptName, isNewGame, stageId, fadeOut, shouldWaitForScriptInitialized, onExecute));
        else
            RefuseScriptName();
    }

    /// <summary>Goes on where a resume save was taken, without taking it anew.</summary>
    public void StartResumeData(string scriptName, int isNewGame, int stageId)
    {
        ChangeScript(scriptName, isNewGame, stageId);
        isResumeDataStartFlg = true;
    }

    /// <summary>Prepares the shaders of the opening or the ending, if that is the script.</summary>
    public void WarmUpShaderVariantCollection()
    {
        if (currentScript.StartsWith(OrvelScriptFile.kq44_1, StringComparison.Ordinal)) shaderVariantCollectionOp?.WarmUp(World);
        else if (currentScript.StartsWith(OrvelScriptFile.kq44_3, StringComparison.Ordinal)) shaderVariantCollectionEd?.WarmUp(World);
    }

    internal void ExecuteChangeScript(ScriptRequest request)
    {
        StageManager.SetNetworkSynchronize(true);
        MyTouchPad.SetUserControl(false);
        currentScript = request.Name;
        nextChange = new ScriptChange(this, request);
        loadStatus = ScriptLoadStatus.Ready;
        enableFadeManager = true;
        AudioManager.Instance?.CfdFileName = request.Name;
        isScriptInitialized.Value = false;
        RoomManager.ChangeStage(request.StageId, request.Name);
    }

    internal void OnScriptLoading()
    {
        loadStatus = ScriptLoadStatus.Loading;
        enableFadeManager = false;
        isScriptLoadComplete.Value = false;
        isScriptLoaded.Value = false;
    }

    /// <summary>Whether the script comes from a resume save. Asking forgets it.</summary>
    internal bool TakeResumeDataStart()
    {
        var isResumed = isResumeDataStartFlg;
        isResumeDataStartFlg = false;
        return isResumed;
    }

    internal void OnScriptChanged()
    {
        loadStatus = ScriptLoadStatus.Completed;
        enableFadeManager = false;
        IsExecOrvel = true;
        updateMode = UpdateMode.Update;
        isInitialized = true;
    }

    void CheckChangeScript()
    {
        ScriptRequests.Dispatch();
        if (loadStatus == ScriptLoadStatus.Ready && nextChange is { } change)
        {
            runningChange = StartYieldo(change.LoadScript(), ScriptChangeMask);
        }
        else if (loadStatus == ScriptLoadStatus.Failed && runningChange is { HasFailed: true })
        {
            runningChange = null;
            nextChange?.GiveUp();
        }
        else if (loadStatus == ScriptLoadStatus.Completed)
        {
            loadStatus = ScriptLoadStatus.None;
            enableFadeManager = true;
        }
    }

    // The name becomes part of a path, and in a room another player's client has written it.
    internal static bool IsScriptName(string? name) =>
        name is { Length: > 0 } && name.All(static c => char.IsAsciiLetterOrDigit(c) || c == '_');

    void RefuseScriptName()
    {
        World.Log.Error("A script was refused: its name may only have letters, digits and underscores.");
        if (NetworkManager.GameConnection is { IsRoomConnected: true } room)
            room.ForcedLeaveRoom(isRetryMode: false, isFastReturnToWorld: false, shouldChangeScript: true);
    }
}
