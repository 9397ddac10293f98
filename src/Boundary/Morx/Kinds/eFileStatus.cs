namespace Velmor.Boundary.Morx;

/// <summary>How far an instance's effect file has come.</summary>
public enum eFileStatus
{
    Loading,
    Loaded,
    Error,
    Empty,
}
