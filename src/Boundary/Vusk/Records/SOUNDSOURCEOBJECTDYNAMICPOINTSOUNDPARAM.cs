namespace Velmor.Boundary.Vusk;

/// <summary>A sound at a point.</summary>
public struct SOUNDSOURCEOBJECTDYNAMICPOINTSOUNDPARAM
{
    public float audibleRange;
    public float innerRange;
    public float interiorFactor;
    public float posX;
    public float posY;
    public float posZ;
    public int ignoreObstruction;
    public float dopplerFactor;
    public float yThickness;
    public int isForcePlay;
    public int enableVolumeAttenuation;

    /// <summary>Clears all, and lets the sound grow quieter with distance.</summary>
    public void InitializeParameter() => this = new() { enableVolumeAttenuation = 1 };
}
