namespace Velmor.Game.Session;

/// <summary>Reads the fields of a room.</summary>
public interface IRoomParse
{
    UserProperty? Owner { get; }
}
