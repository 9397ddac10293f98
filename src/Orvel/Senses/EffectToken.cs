namespace Velmor.Orvel.Senses;

/// <summary>Stands for an effect that was started; it does nothing once that has ended. The default stands for none.</summary>
readonly record struct EffectToken(int Slot, int Serial);
