using System.Numerics;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Scripts;

/// <summary>A sound that goes on in a zone: everywhere, at one point, or along several.</summary>
sealed record Loop(CoreSound Sound, Vector3[] Points)
{
    const int MostPoints = 16;

    /// <summary>SOUND, then any number of X Y Z</summary>
    public static Loop Read(Line line)
    {
        var sound = line.Name<CoreSound>("a sound");
        var points = new List<Vector3>();
        while (!line.AtEnd) points.Add(ScriptReader.Point(line));
        return points.Count <= MostPoints ? new(sound, [.. points]) : throw line.Error($"a line has at most {MostPoints} points");
    }
}
