using Velmor.Net.Serialization;

namespace Velmor.Game.Session;

/// <summary>The host tells a newcomer that he has a seat.</summary>
[QuorlClass("velmor.MatchingApproved")]
public sealed class MatchingApproved
{
    /// <summary>The newcomer's, as twelve digits.</summary>
    public string user_id = "0";
}
