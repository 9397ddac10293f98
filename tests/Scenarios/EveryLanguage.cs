using Velmor.Game.Save;

namespace Velmor.Scenarios;

/// <summary>The six languages of the game's texts, for a test that runs in each.</summary>
public sealed class EveryLanguage() : TheoryData<LanguageType>(
    LanguageType.JP, LanguageType.US, LanguageType.FR, LanguageType.GR, LanguageType.IT, LanguageType.SP);
