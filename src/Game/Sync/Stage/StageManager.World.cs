using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Session;

namespace Velmor.Game.Sync;

// The flags that outlive a stage, on their way from the host's core into those of the guests.
partial class StageManager
{
    OrvelParmanentParam orvelParmanentParams;
    OrvelSyncState orvelSyncState;
    OpenQuestion worldQuestion;
    bool hasPartialUpdate;

    /// <summary>
    /// A host who has inherited the room hands on the crystal as its first owner had it, while his own journey keeps its own; 0 for others.
    /// </summary>
    int ownersElement;

    enum ParmanentMode
    {
        Read,
        WriteAll,
        WriteParts,
        WritePartsWithGimmicks,
    }

    internal static bool AwaitsHostsWorld => Instance is { orvelSyncState: OrvelSyncState.Request };

    /// <summary>The last that this member took from the host was an update of parts: enough to be host in its place.</summary>
    public static bool CheckWorldInfoGetFLG() => Instance is { hasPartialUpdate: true };

    /// <param name="isUpdate">Reads them from the core first.</param>
    public static OrvelParmanentParam? GetOrvelParmanentParam(bool isUpdate)
    {
        if (isUpdate) Instance?.ReadParmanentParams();
        return Instance?.orvelParmanentParams;
    }

    public static void SetOrvelParmanentParam(in OrvelParmanentParam param)
    {
        if (Instance is not { } manager) return;
        manager.orvelParmanentParams.update(param);
        Exchange(manager.orvelParmanentParams, ParmanentMode.WriteAll);
        manager.hasPartialUpdate = false;
        manager.orvelSyncState = OrvelSyncState.Response;
    }

    public static void SetOrvelParmanentParamParts(in OrvelParmanentParam param, bool withGimmik)
    {
        if (Instance is not { } manager) return;
        manager.orvelParmanentParams.updateParts(param, withGimmik);
        Exchange(manager.orvelParmanentParams, withGimmik ? ParmanentMode.WritePartsWithGimmicks : ParmanentMode.WriteParts);
        manager.hasPartialUpdate = true;
    }

    /// <summary>Asks the host; true when the answer has come.</summary>
    public bool RequestOrvelParmanent()
    {
        var now = Current.World.Clock.RealTime;
        if (orvelSyncState != OrvelSyncState.Response && worldQuestion.IsDue(now) && synchronizer?.IsReady() == true)
        {
            orvelSyncState = OrvelSyncState.Request;
            worldQuestion = new(now);
            synchronizer.RequestOrvelParmanent();
        }
        return orvelSyncState == OrvelSyncState.Response;
    }

    static unsafe OrvelParmanentParam Exchange(OrvelParmanentParam buffer, ParmanentMode mode)
    {
        QuendPluginIF.Orvel_SyncParmanentParams(&buffer, (int)mode);
        return buffer;
    }

    void ReadParmanentParams()
    {
        orvelParmanentParams = Exchange(orvelParmanentParams, ParmanentMode.Read);
        if (RoomManager.GetOrgXtalAttr() is > 0 and var attribute)
        {
            ownersElement = attribute;
            RoomManager.SetOrgXtalAttr(-1);
        }
        if (ownersElement > 0) orvelParmanentParams.m_xtalAttribute = ownersElement;
    }

    void ForgetHostsWorld()
    {
        hasPartialUpdate = false;
        orvelSyncState = OrvelSyncState.None;
        worldQuestion = default;
    }
}
