/*
 * Holds the file names of the title and credit movies, in a High and a Mid variant. They carry the
 * extension but no folder; MoviePlayer takes the part of a path before the last slash as the
 * bundle, so a folder has to be put in front of them.
 */
namespace Velmor.Game.Title;

/// <summary>The names of movies.</summary>
public static class MovieConstValue
{
    public const string TitleMovieFileName_Jp_High = "TitleMovie_High.mp4";
    public const string TitleMovieFileName_Jp_Mid = "TitleMovie_Mid.mp4";
    public const string CreditMovieFileName_Jp_High = "TitleCredit_High.mp4";
    public const string CreditMovieFileName_Jp_Mid = "TitleCredit_Mid.mp4";
    /// <summary>
    /// Credits have a single Int file per quality, where the title movie has one per language tag.
    /// </summary>
    public const string CreditMovieFileName_Int_High = "TitleCredit_Int_High.mp4";
    public const string CreditMovieFileName_Int_Mid = "TitleCredit_Int_Mid.mp4";
    public const string TitleMovieFileName_EN_High = "TitleMovie_EN_High.mp4";
    public const string TitleMovieFileName_DE_High = "TitleMovie_DE_High.mp4";
    public const string TitleMovieFileName_IT_High = "TitleMovie_IT_High.mp4";
    public const string TitleMovieFileName_ES_High = "TitleMovie_ES_High.mp4";
    public const string TitleMovieFileName_FR_High = "TitleMovie_FR_High.mp4";
    public const string TitleMovieFileName_EN_Mid = "TitleMovie_EN_Mid.mp4";
    public const string TitleMovieFileName_DE_Mid = "TitleMovie_DE_Mid.mp4";
    public const string TitleMovieFileName_IT_Mid = "TitleMovie_IT_Mid.mp4";
    public const string TitleMovieFileName_ES_Mid = "TitleMovie_ES_Mid.mp4";
    public const string TitleMovieFileName_FR_Mid = "TitleMovie_FR_Mid.mp4";
}
