namespace Velmor.Boundary.Vusk;

/// <summary>The marker that music has just passed.</summary>
public struct MarkerInfo
{
    public int markerIndex;
    public int pointIndex;
    public int pointNum;
}
