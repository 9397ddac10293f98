using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>The spells and hints that a form of the command tab lays over its slots.</summary>
public sealed class UniteWidgets : Component
{
    readonly List<UniteSpellController> uniteCtrls = [];
    readonly List<UniteHintController> hintCtrls = [];

    [Setting] SceneObject spellTempra = null!;
    [Setting] SceneObject pairHintTempra = null!;
    [Setting] SceneObject tripleHintTempra = null!;

    public IReadOnlyList<UniteSpellController> Spells => uniteCtrls;

    public IReadOnlyList<UniteHintController> Hints => hintCtrls;

    RingMenuController? Ring => World.FindFirst<RingMenuController>(includeInactive: true);

    public UniteSpellController? SpellAt(int start) => uniteCtrls.Find(spell => spell.start == start);

    /// <summary>False when the core has made, dropped or moved a combination since the spells were laid out.</summary>
    public bool Match(CommandArrangement slots) =>
        uniteCtrls.Select(spell => new Combination(spell.start, spell.cnt)).SequenceEqual(slots.Combinations);

    public UniteSpellController AddSpell(int start, int count)
    {
        var spell = World.Copy(spellTempra, Owner).Get<UniteSpellController>()!;
        spell.Init(start, count);
        uniteCtrls.Add(spell);
        return spell;
    }

    /// <summary>It lies behind the slots.</summary>
    public UniteHintController AddHint(UniteHint offer)
    {
        var hint = World.Copy(offer.IsTriple ? tripleHintTempra : pairHintTempra, Owner).Get<UniteHintController>()!;
        hint.Owner.SiblingIndex = 0;
        hint.Init(offer.Start, offer.Recipe);
        hint.SetCommandName(CombinationRules.GetUniteName(offer.Recipe));
        hintCtrls.Add(hint);
        return hint;
    }

    /// <summary>The spells bear the names that the ring shows for them.</summary>
    public void NameSpells()
    {
        foreach (var spell in uniteCtrls) spell.SetName(Ring?.GetCmdListItemName(spell.start, updateCommandList: true) ?? "");
    }

    public void RebuildRing() => Ring?.UpdateCommandListUI(isForce: true);

    public void RemoveSpells() => Remove(uniteCtrls);

    public void RemoveHints() => Remove(hintCtrls);

    static void Remove<T>(List<T> widgets) where T : Component
    {
        foreach (var widget in widgets)
        {
            widget.Owner.Active = false;
            widget.Owner.Destroy();
        }
        widgets.Clear();
    }
}
