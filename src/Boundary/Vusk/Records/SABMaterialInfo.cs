namespace Velmor.Boundary.Vusk;

/// <summary>One recording of a sound bank.</summary>
public struct SABMaterialInfo
{
    public byte format;
    public byte channel;
    public int sampleRate;
    public uint loopStart;
    public uint loopEnd;
}
