using Velmor.Game.CoreBridge;
using Velmor.Game.Title;
using Velmor.Game.Web;

namespace Velmor.Game.Caravan;

/// <summary>Which looks a member can take, and taking one.</summary>
public static class MemberLook
{
    /// <summary>In place of a model: the member imitates nobody.</summary>
    public const int Own = 0;

    public enum Fit
    {
        Choosable,
        Closed,
        Worn,
        OtherRace,
        OtherGender,
        OtherRaceAndGender,
    }

    public static Fit Judge(MonomaneCharaData.IconData look, int race, int gender, int wornModel)
    {
        if (!look.IsFreed) return Fit.Closed;
        if (look.Model == wornModel) return Fit.Worn;
        return (look.Race == race, look.Gender == gender) switch
        {
            (true, true) => Fit.Choosable,
            (true, false) => Fit.OtherGender,
            (false, true) => Fit.OtherRace,
            (false, false) => Fit.OtherRaceAndGender,
        };
    }

    /// <summary>The web service knows only the member whom the player leads, so it hears only of that one's look.</summary>
    public static unsafe void Wear(int slot, int model)
    {
        var member = QuendPluginIF.Orvel_GetCaravanWorkPtr(slot);
        member->m_model_VAL = (ushort)(model == member->m_base.m_model ? Own : model);
        if (slot == CharaData.Chosen) NetworkManager.Sequencer?.UserUpdate.UpdateCaravanParam(slot, 0);
    }
}
