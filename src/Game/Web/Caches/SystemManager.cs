/*
 * Keeps the latest notice for each language in memory, with one time shared by all languages.
 * SystemManager implements both interfaces and hands itself out as Information, so callers reach
 * the notices through that property.
 */
using System.Diagnostics.CodeAnalysis;
using Velmor.Game.Save;

namespace Velmor.Game.Web;

public interface ISystemManager
{
    IInformationManager Information { get; }
}

/// <summary>The service's last notice in each language.</summary>
public interface IInformationManager
{
    /// <summary>The local time at which the last one came.</summary>
    DateTime LastRequest { get; }

    bool TryGetInformation(LanguageType _languageType, [NotNullWhen(true)] out SystemInformationResponse? _information);

    void UpdateInformation(LanguageType _languageType, SystemInformationResponse _information);
}

/// <summary>What the service has said of itself.</summary>
public sealed class SystemManager : ISystemManager, IInformationManager
{
    readonly Dictionary<LanguageType, SystemInformationResponse> informations = [];

    public IInformationManager Information => this;

    /// <summary>
    /// Stays at DateTime.MinValue until the first notice comes, which makes any age computed from
    /// it very large.
    /// </summary>
    public DateTime LastRequest { get; private set; }

    public bool TryGetInformation(LanguageType _languageType, [NotNullWhen(true)] out SystemInformationResponse? _information) =>
        informations.TryGetValue(_languageType, out _information);

    public void UpdateInformation(LanguageType _languageType, SystemInformationResponse _information)
    {
        // Replaces the notice held for this language; the others stay.
        informations[_languageType] = _information;
        LastRequest = DateTime.Now;
    }
}
