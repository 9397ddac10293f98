using Velmor.Engine;

namespace Velmor.Game.Text;

/// <summary>Where the cursor of the keyboard stands. Rows wrap; between the bottom and the top row lies OK, once there is a text.</summary>
sealed class KeyboardCursor
{
    internal const int DeleteKey = KeyCount - 1;

    const int Columns = 12;
    const int KeyCount = 5 * Columns;
    const int BottomRow = KeyCount - Columns;

    /// <summary>On OK, the bottom key of the column from which it was entered.</summary>
    internal int Key { get; private set; }

    internal bool IsOnOk { get; private set; }

    int Column => Key % Columns;

    internal void SelectKey(int key)
    {
        Key = key;
        IsOnOk = false;
    }

    internal void SelectOk()
    {
        Key = BottomRow + Column;
        IsOnOk = true;
    }

    internal void LeaveOk() => IsOnOk = false;

    /// <summary>False when the direction means nothing here.</summary>
    internal bool Move(MoveDirection direction, bool hasText)
    {
        switch (direction)
        {
            case MoveDirection.Left or MoveDirection.Right when IsOnOk: return false;
            case MoveDirection.Left: Key += Column == 0 ? Columns - 1 : -1; break;
            case MoveDirection.Right: Key += Column == Columns - 1 ? 1 - Columns : 1; break;
            case MoveDirection.Up when IsOnOk: LeaveOk(); break;
            case MoveDirection.Up when Key >= Columns: Key -= Columns; break;
            case MoveDirection.Up when hasText: SelectOk(); break;
            case MoveDirection.Up: Key += BottomRow; break;
            case MoveDirection.Down when Key < BottomRow: Key += Columns; break;
            case MoveDirection.Down when hasText && !IsOnOk: SelectOk(); break;
            case MoveDirection.Down: SelectKey(Column); break;
        }
        return true;
    }
}
