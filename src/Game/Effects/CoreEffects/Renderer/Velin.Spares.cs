namespace Velmor.Game.Effects;

// Beside the effects runtime most effects are only nodes without any component, such as a spell's ring. Those serve again, so that
// casting takes no new memory.
partial class Velin
{
    /// <summary>The core numbers its effects from 0, and reuses the lowest.</summary>
    const int NamesAhead = 64;
    const int MostSpares = 8;

    readonly Stack<VelinEffect> spares = new(MostSpares);

    /// <summary>A boss warns of each blow with the same meshes and materials.</summary>
    readonly Stack<VelinEffect> warnings = new(MostSpares);

    /// <summary>Makes the nodes of spells' rings, and the names of all effects that a fight may draw.</summary>
    internal void StockSpares()
    {
        const int RingPart = 2;
        for (var number = 0; number < NamesAhead; number++)
        {
            RootName("magic", number);
            RootName("battle", number);
        }
        currentUpdateItem = new() { pdataNo = RingPart };
        SetModelNameSuffix();
        var item = BuildObjectName("ring", 0, s_modelNameSuffix);
        while (spares.Count < MostSpares)
        {
            var spare = new VelinEffect(item);
            spare.GetItem(item);
            if (!spare.Rest()) return;
            spares.Push(spare);
        }
    }

    string RootName(string name, int particleNo) =>
        EffectNames.Of(nameBuilder.Clear().Append("Velin.Effect(").AppendNumber(particleNo).Append(") ").Append(name));

    VelinEffect TakeSpare(string rootName, bool isWarning)
    {
        while ((isWarning ? warnings : spares).TryPop(out var spare))
            if (spare.Wake(rootName)) return spare;
        return new VelinEffect(rootName) { KeepsItems = isWarning };
    }

    void End(VelinEffect effect)
    {
        var rest = effect.KeepsItems ? warnings : spares;
        if (rest.Count < MostSpares && effect.Rest()) rest.Push(effect);
        else effect.Destroy();
    }
}
