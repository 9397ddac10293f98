using System.Diagnostics.CodeAnalysis;
using Velmor.Game.Save;

namespace Velmor.Game.Web;

/// <summary>The service's last notice in each language.</summary>
// WAITS: SystemManager (with LastRequest, and Information as IInformationManager)
public sealed class SystemManager
{
    readonly Dictionary<LanguageType, SystemInformationResponse> informations = [];

    public SystemManager Information => this;

    public bool TryGetInformation(LanguageType _languageType, [NotNullWhen(true)] out SystemInformationResponse? _information) =>
        informations.TryGetValue(_languageType, out _information);

    public void UpdateInformation(LanguageType _languageType, SystemInformationResponse _information) =>
        informations[_languageType] = _information;
}
