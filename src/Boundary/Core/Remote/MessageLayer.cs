namespace Velmor.Boundary.Core;

/// <summary>When in its frame the core applies a remote message.</summary>
public enum MessageLayer : byte
{
    OnPreScriptFrame,
    OnPostScriptFrame,
    OnPostObjectFrame,
    OnPreLateUpdate,
    OnPostMove,
    OnPostCollision,
    OnPostObjectUpdate,
    OnPostHit,
    OnPreUpdate,
    Max,
}
