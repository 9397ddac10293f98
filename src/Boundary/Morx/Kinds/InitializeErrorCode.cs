namespace Velmor.Boundary.Morx;

/// <summary>Why the effects runtime did not start; any other number is a failure too.</summary>
public enum InitializeErrorCode
{
    None,
    DeviceIsNull,
}
