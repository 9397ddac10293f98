using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Where a picture is opaque: one bit for each cell, rows from the bottom.</summary>
public sealed class SpriteAlphaMapAsset : DataAsset
{
    const int CellsPerByte = 8;

    [Setting] public int width;
    [Setting] public int height;

    /// <summary>Bytes of a row.</summary>
    [Setting] public int widthAlign;

    [Setting] public byte[] dataMap = [];

    /// <summary>The byte of a cell. The format rounds up: only column 0 lies in the first byte of its row.</summary>
    public int CalcIndex(int x, int y) => y * widthAlign + (x + CellsPerByte - 1) / CellsPerByte;

    public bool IsHit(int x, int y)
    {
        var index = CalcIndex(x, y);
        return index >= 0 && index < dataMap.Length && (dataMap[index] & 1 << x % CellsPerByte) != 0;
    }
}
