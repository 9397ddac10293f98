using System.Numerics;
using Velmor.Game.Actors;

namespace Velmor.Desktop.Drive;

/// <summary>
/// Goes through a dungeon: towards a place, beating what comes near and taking what it leaves. From each such errand he comes back
/// in his own footsteps, so he needs no map.
/// </summary>
sealed class March(Field field, Stepper stepper, Hands hands, Walk walk)
{
    const float Near = 4, Alert = 60, Stride = 8, Grasp = 7, Sight = 45;

    /// <summary>He leaves alone what he has not reached or hurt in so many frames.</summary>
    const int Patience = 400, LairPatience = 6000, LootPatience = 120;

    const int HeldUp = 20, DropFrames = 24, Moment = 3, ArtifactModel = 39;

    readonly Fight fight = new(field, stepper, hands, walk);
    readonly HashSet<Actor> spared = [];
    readonly List<Vector2> trail = [];
    readonly bool isLair = field.Monsters().Any(monster => monster.IsBossObject());

    Vector2 formerPlace;
    int stillFrames;

    internal void To(Vector2 goal, int frames)
    {
        var end = field.Frame + frames;
        while (Vector2.Distance(goal, field.Place) > Near)
        {
            if (field.Frame > end) throw new DriveException($"the member has only come to {field.Place}");
            if (NextMonster() != null) Errand();
            else if (!fight.Heal()) Step(goal);
        }
        walk.Head(Vector2.Zero);
        stepper.Step();
    }

    /// <summary>Beats what is near and takes what lies about, then comes back.</summary>
    internal void Errand()
    {
        var carried = field.Carries;
        trail.Clear();
        trail.Add(field.Place);
        while (NextMonster() is { } monster) Beat(monster);
        walk.Head(Vector2.Zero);
        stepper.Step(DropFrames);
        while (field.Loot().FirstOrDefault(item => IsAbout(item, Sight)) is { } item) Take(item);
        if (isLair) trail.Clear();
        foreach (var footstep in Enumerable.Reverse(trail))
        {
            PutDownStray();
            Reach(footstep, Near, LootPatience, leavesTrail: false);
        }
        walk.Head(Vector2.Zero);
        PutDownStray();

        // A friend was quicker to take what lay there, and the hand has lifted a stone that another of them may need.
        void PutDownStray()
        {
            if (!carried && field.Carries) PutDown();
        }
    }

    /// <summary>Lifts the nearest thing that can be carried. It moves while a friend still has it.</summary>
    internal void Lift() => UseHand(carries: true, () =>
    {
        var burden = field.NearestBurden() ?? throw new DriveException("there is nothing to lift");
        Reach(field.PlaceOf(burden), Grasp, Patience, leavesTrail: false);
    });

    internal void PutDown() => UseHand(carries: false, () => { });

    // A blow may keep him from it, and what lies about is taken first.
    void UseHand(bool carries, Action approach)
    {
        const int Tries = 16;
        for (var attempt = 0; attempt < Tries && field.Carries != carries; attempt++)
        {
            approach();
            walk.Head(Vector2.Zero);
            stepper.Step(Moment);
            hands.Hold("B", 1);
            stepper.Step(DropFrames);
        }
        if (field.Carries != carries) throw new DriveException($"the hand has not obeyed at {field.Place}");
    }

    Enemy? NextMonster() => field.Monsters()
        .FirstOrDefault(monster => IsAbout(monster, Alert));

    // In the lair of a boss nothing is too far, and neither is what he leaves.
    bool IsAbout(Actor actor, float distance) =>
        !spared.Contains(actor) && (isLair || actor is Item { CharacterId: ArtifactModel } || field.DistanceTo(actor) < distance);

    void Beat(Enemy monster)
    {
        var (health, since) = (monster.NowHp, field.Frame);
        while (monster.NowHp > 0 && field.Frame - since < (isLair ? LairPatience : Patience))
        {
            fight.Act(monster);
            NoteFootstep();
            if (monster.NowHp != health) (health, since) = (monster.NowHp, field.Frame);
        }
        spared.Add(monster);
    }

    // Coins are gathered in passing, and the hand must not lift something else in their place.
    void Take(Item item)
    {
        spared.Add(item);
        Reach(field.PlaceOf(item), Grasp, LootPatience, leavesTrail: true);
        walk.Head(Vector2.Zero);
        stepper.Step(Moment);
        if (field.Loot().Any(lying => field.DistanceTo(lying) < Grasp + Near)) hands.Hold("B", 1);
        stepper.Step(Moment);
    }

    void Reach(Vector2 goal, float near, int frames, bool leavesTrail)
    {
        for (var frame = 0; frame < frames && Vector2.Distance(goal, field.Place) > near; frame++)
        {
            Step(goal);
            if (leavesTrail) NoteFootstep();
        }
    }

    void Step(Vector2 goal)
    {
        var place = field.Place;
        stillFrames = place == formerPlace ? stillFrames + 1 : 0;
        formerPlace = place;
        walk.Head(goal - place);
        stepper.Step();
        if (stillFrames < HeldUp) return;
        // He has read a sign instead of striking, or a way that he has come across asks whether to leave.
        hands.Hold(field.MessageAwaitsA ? "A" : "B", 1);
        stillFrames = 0;
    }

    // Where he crosses his own trail, the loop is forgotten.
    void NoteFootstep()
    {
        var place = field.Place;
        var crossed = trail.FindIndex(footstep => Vector2.Distance(footstep, place) < Stride);
        if (crossed < 0) trail.Add(place);
        else trail.RemoveRange(crossed + 1, trail.Count - crossed - 1);
    }
}
