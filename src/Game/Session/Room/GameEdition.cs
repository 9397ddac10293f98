using Velmor.Game.Foundation;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Services;

namespace Velmor.Game.Session;

/// <summary>
/// What all members of a room must have in common: the version, which tells of the code, and the fingerprint that the build takes of the
/// world. Written "1.2.0+81D0A4C2F6B7E953".
/// </summary>
sealed record GameEdition(Version Version, string World)
{
    const string WorldFile = "orvel/world.id";

    public static GameEdition Own => new(Version.Parse(GameVersion.Current), VelmorFile.ReadText(AssetsPath.GetOrvelPath(WorldFile)));

    /// <summary>A room that names none was made by a game from before there were editions.</summary>
    public static GameEdition Of(RoomInfo? room) =>
        (RoomManager.GetRoomParameter(room, RoomManager.RoomFields.Edition) as string)?.Split('+') is [var number, var world]
        && Version.TryParse(number, out var version) ? new(version, world) : new(new(), "");

    public override string ToString() => $"{Version}+{World}";
}
