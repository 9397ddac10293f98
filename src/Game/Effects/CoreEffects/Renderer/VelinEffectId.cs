using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Which effect of which data file. (-1, -1) stands for none.</summary>
public sealed record VelinEffectId
{
    [Setting] public short pdtId = -1, fpNo = -1;

    public VelinEffectId()
    {
    }

    public VelinEffectId(int pdtId, int fpNo) => Set(pdtId, fpNo);

    public void Set(int data, int number) => (pdtId, fpNo) = ((short)data, (short)number);

    public override string ToString() => $"PDT({pdtId}):fpNo({fpNo})";
}
