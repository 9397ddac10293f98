using Velmor.Engine;

namespace Velmor.Game.Caravan;

/// <summary>The table of looks, as the content holds it.</summary>
public sealed class ImitationInfoAsset : DataAsset
{
    [Setting] public ImitationInfo[] ImitationInfoList = [];

    public ImitationInfo[] GetImitationInfoList() => ImitationInfoList;
}

/// <summary>The table of looks, as the application keeps it.</summary>
public sealed record ImitationInfoData(ImitationInfo[] DATA);
