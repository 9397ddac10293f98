namespace Velmor.Game.Text;

/// <summary>Moving a save to another device.</summary>
public enum TransferText
{
    NONE = -1,
    Error_NetworkError = 34,
    MAX = 60,
}
