namespace Velmor.Boundary.Morx;

/// <summary>The two kinds of named points to which parts of an effect are tied.</summary>
public enum BinderAttachPoint
{
    Sender,
    Receiver,
}
