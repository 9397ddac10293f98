namespace Velmor.Boundary.Morx;

/// <summary>What an emitter is tied to.</summary>
public enum EmitterAnchor
{
    Self,
    Target,
    Sender,
    Receiver,
}
