namespace Velmor.Game.Effects;

// Beside the effects runtime most effects are only nodes without any component, such as a spell's ring. Those serve again, so that
// casting takes no new memory.
partial class Velin
{
    /// <summary>The core numbers its effects from 0, and reuses the lowest.</summary>
    const int NamesAhead = 64;
    const int MostSpares = 8;

    readonly Stack<VelinEffect> spares = new(MostSpares);

    /// <summary>Makes the nodes and names for effects of a data file that show a model in one part.</summary>
    internal void StockSpares(string name, string model, ushort part)
    {
        for (var number = 0; number < NamesAhead; number++) RootName(name, number);
        currentUpdateItem = new() { pdataNo = part };
        SetModelNameSuffix();
        var item = BuildObjectName(model, 0, s_modelNameSuffix);
        while (spares.Count < MostSpares)
        {
            var spare = new VelinEffect(name);
            spare.GetItem(item);
            if (!spare.Rest()) return;
            spares.Push(spare);
        }
    }

    string RootName(string name, int particleNo) =>
        EffectNames.Of(nameBuilder.Clear().Append("Velin.Effect(").AppendNumber(particleNo).Append(") ").Append(name));

    VelinEffect TakeSpare(string rootName)
    {
        while (spares.TryPop(out var spare))
            if (spare.Wake(rootName)) return spare;
        return new VelinEffect(rootName);
    }

    void End(VelinEffect effect)
    {
        if (spares.Count < MostSpares && effect.Rest()) spares.Push(effect);
        else effect.Destroy();
    }
}
