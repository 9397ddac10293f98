namespace Velmor.Boundary.Core;

/// <summary>The core's answer to a remote message. One that is still waiting comes again.</summary>
public enum MessageResult : byte
{
    Waiting,
    Success,
    Cancel,
}
