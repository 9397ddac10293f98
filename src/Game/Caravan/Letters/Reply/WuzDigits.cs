namespace Velmor.Game.Caravan;

/// <summary>An amount that is changed digit by digit, and never grows beyond the money held.</summary>
public sealed class WuzDigits(int held)
{
    public const int Count = 8;

    /// <summary>The units first.</summary>
    readonly int[] digits = new int[Count];

    public int Held => held;

    /// <summary>The digit under the cursor; 0 is the units.</summary>
    public int Cursor { get; private set; }

    public int Number
    {
        get => digits.Reverse().Aggregate((number, digit) => number * 10 + digit);
        set
        {
            var rest = Math.Clamp(value, 0, Math.Max(held, 0));
            for (var place = 0; place < Count; place++) (rest, digits[place]) = Math.DivRem(rest, 10);
        }
    }

    /// <summary>Without leading zeros; 1 for zero.</summary>
    public int Length => LengthOf(Number);

    public bool IsValid => Number > 0;

    public int this[int place] => digits[place];

    /// <summary>False at the highest digit of the money held. A blank place begins with 1.</summary>
    public bool MoveLeft()
    {
        if (Cursor + 1 >= Math.Min(Count, LengthOf(held))) return false;
        Cursor++;
        if (Cursor >= Length) digits[Cursor] = 1;
        Cap();
        return true;
    }

    public bool MoveRight()
    {
        if (Cursor == 0) return false;
        Cursor--;
        return true;
    }

    /// <summary>Turns the digit under the cursor by one, round from 9 to 0 and back. The amount doesn't fall to nothing by that.</summary>
    public void Turn(int way)
    {
        var wasLeading = Cursor == Length - 1;
        digits[Cursor] = (digits[Cursor] + way + 10) % 10;
        if (wasLeading && Cursor > 0 && digits[Cursor] == 0)
        {
            Cursor--;
            digits[Cursor] = Math.Max(digits[Cursor], 1);
        }
        if (Number == 0) digits[0] = 1;
        Cap();
    }

    static int LengthOf(int number) => number < 10 ? 1 : 1 + LengthOf(number / 10);

    void Cap() => Number = Math.Min(Number, held);
}
