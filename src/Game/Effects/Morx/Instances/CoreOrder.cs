namespace Velmor.Game.Effects;

/// <summary>What the core asks of an effect that it starts.</summary>
/// <param name="IsFree">The effect is shown whatever the core says.</param>
readonly record struct CoreOrder(EffectProxy.progMngSt Record, int ParticleNo, bool IsFree)
{
    internal void GiveTo(MorxInstance effect)
    {
        effect.progMngStList.Add(Record);
        effect.tinaParticleNo = ParticleNo;
        effect.IgnoreVelinIsDraw |= IsFree;
        // It shows the picture of this moment, whatever happens in front of the camera afterwards.
        if (effect.DrawLayer == MorxSystem.DrawLayerSnapshot) MorxCameraRT.MainCameraAttachedInstance?.RequestColorSnapshot();
    }
}
