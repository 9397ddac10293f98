namespace Velmor.Game.Effects;

/// <summary>The layers in which effects are drawn.</summary>
public enum eDrawLayer
{
    _01,
    _02,
    _03,
    _04,
    _05,
    _06,
    _07,
    _08,
    _09,
    _10,
    _11,
    _12,
    _13,
    _14,
    _15,
    _16,
}
