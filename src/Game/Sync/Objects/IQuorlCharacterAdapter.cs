using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using static Velmor.Game.Foundation.InitStatus;

namespace Velmor.Game.Sync;

/// <summary>What a link to the room does differently for a member, a monster and an item. The "target" is the link's mirror.</summary>
public unsafe interface IQuorlCharacterAdapter
{
    /// <summary>The mirror has gone; the link may get another.</summary>
    void OnReset(QuorlAdapter link);

    /// <summary>The link ends while the mirror is still there.</summary>
    void OnDestroy(ObjectAdapter mirror);

    /// <summary>Whether the core is to be asked for the missing object, given how far that has come.</summary>
    bool IsTargetCreatable(Progress creation);

    bool IsTargetDeleteable(Progress attachment);

    bool IsSyncFlag(QuorlAdapter link, int flag);

    int GetSyncFlag(QuorlAdapter link);

    int UpdateSyncFlag(QuorlAdapter link, int flag);

    void OnInitialize(QuorlAdapter link, ObjectAdapter mirror);

    /// <summary>False when it has to be tried again.</summary>
    bool OnTargetCreate(QuorlAdapter link);

    /// <summary>The owner's mirror has gone.</summary>
    bool OnTargetDestroy(QuorlAdapter link);

    void OnSimpleMessage(QuorlAdapter link, int a, int b, int c, bool isFromHost);

    void Update(QuorlAdapter link);

    /// <param name="enable">The core has not culled the object.</param>
    void CheckUpdateSync(QuorlAdapter link, bool enable);

    void UpdateTransform(QuorlAdapter link, SharedParam* record);

    void OverwritePosition(QuorlAdapter link, SharedParam* record);
}
