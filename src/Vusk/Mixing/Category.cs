namespace Velmor.Vusk;

/// <summary>Sounds that are made louder, stopped and suspended together. Its sounds keep their state while it is suspended.</summary>
sealed class Category(CategoryRecord record)
{
    public Fade Volume = new(1);

    Fade gate = new(1);

    public int Number => record.Number;

    public float Send => record.Send;

    public float Gain => Volume.Value * gate.Value;

    /// <summary>True while the time of its sounds stands still.</summary>
    public bool IsHeld => gate.IsOut;

    public void Suspend(float seconds) => gate.To(0, seconds);

    public void Resume(float seconds) => gate.To(1, seconds);

    public void Advance(double seconds)
    {
        Volume.Advance(seconds);
        gate.Advance(seconds);
    }
}
