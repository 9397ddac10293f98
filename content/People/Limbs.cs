/*
 * Shapes sleeved arms with hands, and legs with shoes, for both sides of a body. Positions come
 * from the plan and thicknesses from the caller, and the pieces are tied to bones named by side
 * letter, so the plan's Build should have made those bones. Side is a sign that mirrors X.
 */
using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.People;

/// <summary>Arms and legs that most people have in common.</summary>
static class Limbs
{
    /// <summary>Sleeves that widen toward the hand, and a mitten of a hand.</summary>
    public static void Arms(Figure figure, TwoLegs plan, Paint sleeve, Paint skin, float shoulder, float cuff, float hand)
    {
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            // Both halves have the mean of shoulder and cuff at the elbow, so they meet without a
            // step: 1.2 and 1.35 give 1.275. The sleeve ends at nine tenths of the forearm to
            // leave the hand showing.
            var arm = Limb(plan.Shoulder(side), plan.Elbow(side), shoulder, (shoulder + cuff) / 2)
                .With(Limb(plan.Elbow(side), Vector3.Lerp(plan.Elbow(side), plan.Hand(side), 0.9f), (shoulder + cuff) / 2, cuff), 0.4f);
            figure.Add(arm, sleeve, letter + "_arm", letter + "_fore");
            var palm = plan.Hand(side) + new Vector3(side * 0.35f, -0.75f - cuff * 0.3f, 0.1f);
            figure.Add(Egg(palm, new(hand * 0.92f, hand * 1.05f, hand))
                .With(Ball(palm + new Vector3(side * -0.3f, 0.1f, hand * 0.9f), hand * 0.38f), 0.3f), skin, letter + "_hand");
        }
    }

    /// <summary>Trouser legs in round shoes.</summary>
    public static void Legs(Figure figure, TwoLegs plan, Paint trousers, Paint shoe, float leg, float foot)
    {
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            figure.Add(Limb(plan.Hip(side), plan.Foot(side), leg, leg * 0.85f), trousers, letter + "_leg", letter + "_shin");
            var sole = Egg(plan.Foot(side) + new Vector3(0, foot * 0.1f, foot * 0.5f), new(foot, foot * 0.95f, foot * 1.5f));
            // Cut at height 0 so that the round shoe stands flat on the ground.
            figure.Add(sole.With(Limb(plan.Foot(side), plan.Foot(side) + new Vector3(0, foot, 0), foot * 0.85f, foot), 0.5f)
                .Above(0, 0.3f), shoe, letter + "_foot");
        }
    }
}
