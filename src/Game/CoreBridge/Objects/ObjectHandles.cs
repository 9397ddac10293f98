namespace Velmor.Game.CoreBridge;

/// <summary>The core's object tables, laid end to end.</summary>
static class ObjectHandles
{
    /// <summary>Handles run from 1 up to but not including this.</summary>
    public const int End = 263;

    static readonly (int First, string Table)[] tables =
    [
        (End, "Unkown"),
        (221, "Worldmap(EffectInfo)"),
        (189, "CGItemObj(m_objItem)"),
        (125, "CGMonObj(m_objMon)"),
        (121, "CGPartyObj(m_objParty)"),
        (65, "CGObject(m_obj)"),
        (41, "CGQuadObj(m_objQuad)"),
        (1, "CGBaseObj(m_objBase)"),
        (int.MinValue, "none"),
    ];

    public static bool IsObject(int handle) => handle is > 0 and < End;

    public static string TableOf(int handle) => tables.First(table => handle >= table.First).Table;
}
