using Velmor.Engine;

namespace Velmor.Game.Text;

/// <summary>
/// Where the cursor of the keypad stands. Beside the three by three digits lies an extra column with delete and zero; between the
/// bottom and the top of each column lies OK, once there is a text.
/// </summary>
sealed class KeypadCursor
{
    const int Columns = 3;
    const int NoKey = -1;
    const int TopLeft = 0;
    const int TopRight = 2;
    const int Middle = 4;
    const int MiddleRight = 5;
    const int BottomLeft = 6;
    const int BottomRight = 8;

    internal enum Place
    {
        Nowhere,
        Digit,
        Zero,
        Delete,
    }

    /// <summary>On OK, the place from which it was entered.</summary>
    internal Place At { get; private set; }

    /// <summary>The digit key; in the extra column it tells the row that the cursor returns to.</summary>
    internal int Key { get; private set; } = NoKey;

    internal bool IsOnOk { get; private set; }

    int RowStart => Key / Columns * Columns;

    int Column => Key == NoKey ? Columns - 1 : Key % Columns;

    internal void Clear() => Select(Place.Nowhere, NoKey);

    internal void SelectDigit(int key) => Select(Place.Digit, key);

    internal void SelectMiddle() => SelectDigit(Middle);

    internal void Select(Place place) => Select(place, Key);

    /// <summary>Goes to OK as if from the bottom digit of the column.</summary>
    internal void SelectOk()
    {
        SelectDigit(BottomLeft + Column);
        IsOnOk = true;
    }

    internal void LeaveOk() => IsOnOk = false;

    /// <summary>False when the direction means nothing here.</summary>
    internal bool Move(MoveDirection direction, bool hasText, bool hasDelete)
    {
        if (direction is MoveDirection.Left or MoveDirection.Right)
        {
            if (IsOnOk) return false;
            MoveSideways(direction == MoveDirection.Left, hasDelete);
            return true;
        }
        if (At == Place.Zero && !hasDelete) return false;
        if (direction == MoveDirection.Up) MoveUp(hasText);
        else MoveDown(hasText);
        return true;
    }

    void MoveSideways(bool left, bool hasDelete)
    {
        switch (At)
        {
            case Place.Nowhere or Place.Delete: SelectDigit(left ? TopRight : TopLeft); break;
            case Place.Zero: SelectDigit(left ? RowStart + Columns - 1 : RowStart); break;
            case Place.Digit when left && Column > 0: Key--; break;
            case Place.Digit when !left && Column < Columns - 1: Key++; break;
            case Place.Digit: Select(hasDelete && Key < Columns ? Place.Delete : Place.Zero); break;
        }
    }

    void MoveUp(bool hasText)
    {
        switch (At)
        {
            case Place.Digit when IsOnOk: SelectDigit(Key >= BottomLeft ? Key : BottomRight); break;
            case Place.Digit when Key >= Columns: Key -= Columns; break;
            case Place.Digit or Place.Nowhere:
                SelectDigit(Key + BottomLeft);
                IsOnOk = hasText;
                break;
            case Place.Zero when !IsOnOk: Select(Place.Delete, BottomRight); break;
            case Place.Delete when hasText && !IsOnOk: IsOnOk = true; break;
            default: Select(Place.Zero, MiddleRight); break;
        }
    }

    void MoveDown(bool hasText)
    {
        switch (At)
        {
            case Place.Digit when !IsOnOk && Key < BottomLeft: Key += Columns; break;
            case Place.Digit or Place.Zero when hasText && !IsOnOk: IsOnOk = true; break;
            case Place.Digit or Place.Nowhere: SelectDigit(Column); break;
            case Place.Delete when !IsOnOk: Select(Place.Zero, MiddleRight); break;
            default: Select(Place.Delete, BottomRight); break;
        }
    }

    void Select(Place place, int key)
    {
        At = place;
        Key = key;
        IsOnOk = false;
    }
}
