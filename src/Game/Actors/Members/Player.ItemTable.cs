using System.Numerics;
using System.Text;
using Velmor.Game.Menus;
using Velmor.Game.Text;

namespace Velmor.Game.Actors;

// What the core's table of items says, and what that means for this member.
unsafe partial class Player
{
    const int Tribes = 4;
    const int AllTribes = 0x0F;
    const int BothSexes = 0x30;
    const int AllTribesLabel = 19;

    public int GetModelIDFromArtifactID(int id) => ItemTable.Row(id).m_model & 0xFFF;

    public int GetTextureIdFromArtifactId(int id) => ItemTable.Row(id).m_model >> 12;

    public int GetMagicArtifactEffectId(int id) => ItemTable.Row(id).m_effect[1];

    /// <summary>Six entries.</summary>
    public void GetRecipeMaterials(int recipe, Span<ushort> materialInfo) => Fill(materialInfo, ItemTable.Row(recipe).m_ext[3..9]);

    /// <summary>An item that names no tribe is for all of them, one that names no sex for both.</summary>
    public bool CheckEquipPossible(int item)
    {
        int allowed = ItemTable.Row(item).m_equip;
        if ((allowed & AllTribes) == 0) allowed |= AllTribes;
        if ((allowed & BothSexes) == 0) allowed |= BothSexes;
        var tribe = GetRace() < Tribes ? 1 << GetRace() : 0;
        var sex = GetGender() < 2 ? 0x10 << GetGender() : 0;
        return (allowed & (tribe | sex)) == (tribe | sex);
    }

    /// <summary>What the smith makes of a recipe: the piece for the member's tribe if it fits, else the first other; -1 for none.</summary>
    public int GetSmithItem(int recipe)
    {
        var results = ItemTable.Row(recipe).m_se;
        var own = GetRace() % Tribes;
        if (results[own] != 0 && CheckEquipPossible(results[own])) return results[own];
        for (var tribe = 0; tribe < Tribes; tribe++)
            if (tribe != own && results[tribe] != 0) return results[tribe];
        return -1;
    }

    /// <summary>For whom an item is: all tribes, or the first that it names.</summary>
    public string GetRaceName(int item, StringBuilder sb)
    {
        sb.Clear();
        var tribes = ItemTable.Row(item).m_equip & AllTribes;
        if (tribes == AllTribes) sb.Append(GameTextManager.GetText(MenuData.menuLabels[AllTribesLabel]));
        else if (tribes != 0) sb.Append(GameTextManager.GetText(MenuData.raceNames[BitOperations.TrailingZeroCount(tribes)]));
        return sb.ToString();
    }
}
