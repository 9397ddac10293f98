using Velmor.Engine;

namespace Velmor.Game.CoreBridge;

/// <summary>The four tables that the core always has: either packed as assets, or read from their files.</summary>
public sealed class OrvelSystemAsset : DataAsset
{
    [Setting] DataFile? paramCfd;
    [Setting] DataFile? systemCfd;
    [Setting] DataFile? mailCfd;
    [Setting] DataFile? battleCfd;

    public byte[]? ParamData { get; set; }

    public byte[]? SystemData { get; set; }

    public byte[]? MailData { get; set; }

    public byte[]? BattleData { get; set; }

    /// <summary>The packed tables if all four are there, else those that were read.</summary>
    public (byte[]? Param, byte[]? System, byte[]? Mail, byte[]? Battle) GetBytes() =>
        paramCfd is null || systemCfd is null || mailCfd is null || battleCfd is null
            ? (ParamData, SystemData, MailData, BattleData)
            : (paramCfd.Bytes.ToArray(), systemCfd.Bytes.ToArray(), mailCfd.Bytes.ToArray(), battleCfd.Bytes.ToArray());
}
