using Velmor.Boundary.Core;
using Velmor.Orvel.Caravan;

namespace Velmor.Orvel.World;

/// <summary>Eating and drinking. What a member likes does it more good, and what it eats it comes to like.</summary>
sealed unsafe class Meals(Core core)
{
    const int FirstFood = 624, Liked = 8, LastDrink = 641;
    const int MostLiking = 100, Fond = 60, Plain = 50;

    // What somebody says over a meal, from the best liked down, and the liking that it takes.
    static readonly (int Liking, int Message)[] Words = [(80, 1082), (60, 1081), (50, 1083), (35, 1084), (20, 1085), (0, 1086)];

    public static bool IsFood(int item) => item is >= FirstFood and <= LastDrink;

    public static bool IsRemark(int message) => Array.Exists(Words, row => row.Message == message);

    public void Eat(PartyMember member, int item)
    {
        var bag = core.Roster.BagOf(member.Seat);
        if (!IsFood(item) || bag.Count(item) == 0 || !member.IsAlive) return;
        bag.Remove(item, 1);
        var work = member.Work;
        var liking = Plain;
        if (item < FirstFood + Liked)
        {
            ref var taste = ref work->m_food_array[item - FirstFood];
            liking = taste;
            taste = (ushort)Math.Min(taste + 1, MostLiking);
        }
        member.Heal(core.Blocks.Items[item].m_valueA + (liking > Fond ? 1 : 0));
        member.Count(Feat.Meal);
        work->m_lastFoodItem = item;
        work->m_foodCounter++;
        Show(member);
        var row = 0;
        while (liking < Words[row].Liking) row++;
        var food = new FoodMessageParam { messageId = Words[row].Message };
        core.Client.Call(FuncLOP.OnFoodMessage, member.Handle, &food);
        if (member == core.World.Party.Own) core.Talk.Mutter(Words[row].Message, member.Seat);
    }

    public void Show(PartyMember eater)
    {
        core.Effects.Start(CoreEffect.Eat, eater);
        core.Sound.Play(CoreSound.Eat, eater.Position);
    }
}
