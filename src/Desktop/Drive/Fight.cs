using System.Numerics;
using Velmor.Game.Actors;

namespace Velmor.Desktop.Drive;

/// <summary>Fights as a careful player does: away while the monster strikes, and at it while it doesn't.</summary>
sealed class Fight(Client client, Stepper stepper, Hands hands, Walk walk)
{
    /// <summary>From the member to the monster's middle: near enough to hit a boss, and far enough not to be hit by one.</summary>
    const float Reach = 26;

    const float Safe = 52;

    int Frame => client.Ask(world => world.Clock.Frame);

    /// <summary>Beats the nearest monster, and goes to where it fell.</summary>
    internal void Win(int frames)
    {
        var monster = client.Ask(world =>
        {
            var monsters = new List<Enemy>();
            world.FindAll(monsters);
            return monsters.Where(IsAlive).MinBy(each => Vector2.Distance(PlaceOf(each), PlaceOf(Player.GetMyPlayer()!)));
        }) ?? throw new DriveException("there is no monster to fight");

        var end = Frame + frames;
        while (client.Ask(_ => IsAlive(monster)))
        {
            if (Frame > end) throw new DriveException($"the monster still stands; the state is {client.StateText()}");
            if (client.Ask(_ => Player.GetMyPlayer() is not { NowHp: > 0 }))
                throw new DriveException($"the member has fallen; the monster has {monster.NowHp} left");
            Act(monster);
        }
        walk.To(client.Ask(_ => PlaceOf(monster)), frames, Reach / 4);
    }

    static bool IsAlive(Enemy monster) => monster.NowHp > 0;

    /// <summary>The scene is mirrored in x against the scripts.</summary>
    static Vector2 PlaceOf(Actor actor) => new(-actor.Transform.Position.X, actor.Transform.Position.Z);

    static bool Strikes(Enemy monster) => monster.ObjAdapter.animePlayer?.GetCurrentAnimationClip()?.Name.StartsWith("attack") == true;

    void Act(Enemy monster)
    {
        var (way, strikes) = client.Ask(_ => (PlaceOf(monster) - PlaceOf(Player.GetMyPlayer()!), Strikes(monster)));
        if (strikes) walk.Head(way.Length() < Safe ? -way : Vector2.Zero);
        else walk.Head(way);
        if (!strikes && way.Length() <= Reach) hands.Hold("A", 1);
        else stepper.Step();
    }
}
