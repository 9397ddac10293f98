namespace Velmor.Vusk;

/// <summary>A value that goes evenly to where it is sent.</summary>
struct Fade(float value)
{
    // In single precision the steps of a long fade would be rounded away.
    double current = value;
    double speed;

    public readonly float Value => (float)current;

    public float Target { get; private set; } = value;

    public readonly bool IsMoving => current != Target;

    /// <summary>True once it has gone down to nothing.</summary>
    public readonly bool IsOut => current == 0 && Target == 0;

    /// <summary>Goes to a value within the limits; false for what is no number.</summary>
    public bool To(float target, float seconds, float least = 0, float most = 16)
    {
        if (float.IsNaN(target)) return false;
        Target = Math.Clamp(target, least, most);
        if (seconds > 0) speed = Math.Abs(Target - current) / seconds;
        else current = Target;
        return true;
    }

    public void Advance(double seconds)
    {
        const double Rounding = 1e-9;
        var step = speed * seconds;
        current = Math.Abs(Target - current) <= step + Rounding ? Target : current + Math.CopySign(step, Target - current);
    }
}
