using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.Tables;

namespace Velmor.Orvel.Stages;

/// <summary>Asks for the models of the coming zone while its map loads.</summary>
readonly unsafe struct ModelPreload(Core core)
{
    // The client takes 32 numbers for each of the first four kinds of model.
    const int Kinds = 4, Each = 32;

    public void Ask()
    {
        if (core.Stage.Zone is not { } zone || core.Tables is not { } tables) return;
        var models = stackalloc short[Kinds * Each];
        new Span<short>(models, Kinds * Each).Clear();
        Span<int> counts = stackalloc int[Kinds];
        counts.Clear();
        foreach (var placement in zone.Placements)
        {
            if (tables.ModelOf(placement) is { Kind: >= 0 and < Kinds } model && counts[model.Kind] < Each)
                models[model.Kind * Each + counts[model.Kind]++] = (short)model.Number;
        }
        core.Client.Call(FuncVP.PreloadModel, models);
    }
}
