using System.Numerics;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;

namespace Velmor.Desktop.Drive;

/// <summary>Steers the player's member straight to a place, by the stick and as the camera sees it.</summary>
sealed class Walk(Client client, Stepper stepper, Hands hands)
{
    /// <summary>So near counts as there; a running member covers about two units in a frame.</summary>
    const float Near = 3f;

    /// <summary>A monster within this distance may be in his way.</summary>
    const float Elbow = 16;

    /// <param name="goal">X and z, as scripts and layouts count them.</param>
    internal void To(Vector2 goal, int frames, float near = Near)
    {
        var map = Map();
        // A way that leads off the map ends there: the member is somewhere else then.
        stepper.Until(() => Map() != map || Steer(goal, near), frames);
        hands.PushStick(Vector2.Zero);
        stepper.Step();
    }

    /// <summary>Pushes the stick in a direction of the scripts, or lets it go for none.</summary>
    internal void Head(Vector2 way)
    {
        // The scene is mirrored in x against the scripts.
        var heading = way == Vector2.Zero ? way : Vector2.Normalize(way with { X = -way.X });
        var turn = client.Ask(_ => Current.MainCamera?.Transform.Rotation) ?? throw new DriveException("there is no camera to steer by");
        var side = Vector3.Transform(Vector3.UnitX, turn);
        var right = Vector2.Normalize(new Vector2(side.X, side.Z));
        var ahead = new Vector2(-right.Y, right.X);
        hands.PushStick(new Vector2(Vector2.Dot(heading, right), Vector2.Dot(heading, ahead)));
    }

    string Map()
    {
        var state = client.State();
        return $"{state["script"]} {state["scene"]} {state["zone"]}";
    }

    /// <summary>True at the goal.</summary>
    bool Steer(Vector2 goal, float near)
    {
        if (client.State()["player"] is not { } player) return false;
        var way = goal - new Vector2((float)player["x"]!, (float)player["z"]!);
        if (way.Length() <= near) return true;
        Head(PastMonster(way));
        return false;
    }

    /// <summary>He can't walk through one that stands right before him, so he keeps to the side on which it isn't.</summary>
    Vector2 PastMonster(Vector2 way)
    {
        var field = new Field(client);
        if (client.Ask(_ => Player.GetMyPlayer()) is null || field.Monsters().FirstOrDefault() is not { } monster) return way;
        var toMonster = field.PlaceOf(monster) - field.Place;
        if (toMonster.Length() > Math.Min(Elbow, way.Length()) || Vector2.Dot(toMonster, way) <= 0) return way;
        var aside = new Vector2(toMonster.Y, -toMonster.X);
        return Vector2.Dot(aside, way) < 0 ? -aside : aside;
    }
}
