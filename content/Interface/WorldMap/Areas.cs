/*
 * Holds the names of the areas in six languages and hands out the column for one of them. NamesIn
 * looks the language up in Languages and takes that place from each row; an unknown language falls
 * back to the first column, "jp".
 */
namespace Velmor.Content.Interface;

/// <summary>The nine areas of the world.</summary>
static class Areas
{
    /// <summary>
    /// The order of the columns in Names; a language added here needs a name at the same place in
    /// each row.
    /// </summary>
    static readonly string[] Languages = ["jp", "us", "fr", "gr", "it", "sp"];

    /// <summary>
    /// The place of a row is the number of its area, so the rows can't be reordered alone.
    /// </summary>
    static readonly string[][] Names =
    [
        ["なべなの谷", "Teasel Vale", "Val des Cardères", "Kardental", "Valle dei Cardi", "Valle de los Cardos"],
        ["紙の海", "Paper Sea", "Mer de Papier", "Papiermeer", "Mare di Carta", "Mar de Papel"],
        ["ひばり高原", "Lark Uplands", "Plateau des Alouettes", "Lerchenhöhen", "Altopiano delle Allodole", "Meseta de las Alondras"],
        ["残り火の荒野", "Cinder Waste", "Lande des Cendres", "Aschenheide", "Landa di Cenere", "Páramo de Ceniza"],
        ["鐘の里", "Bell Country", "Pays des Cloches", "Glockenland", "Paese delle Campane", "País de las Campanas"],
        ["潮騒の野", "Tide Meadows", "Prés des Marées", "Gezeitenwiesen", "Prati delle Maree", "Prados de la Marea"],
        ["塩の浜", "Salt Coast", "Côte du Sel", "Salzküste", "Costa del Sale", "Costa de la Sal"],
        ["琥珀の丘", "Amber Hills", "Collines d'Ambre", "Bernsteinhügel", "Colline d'Ambra", "Colinas de Ámbar"],
        ["ほうき星の果て", "Comet's Rest", "Repos de la Comète", "Kometenruh", "Riposo della Cometa", "Reposo del Cometa"],
    ];

    /// <summary>By area; the language is the variant of a bundle.</summary>
    public static string[] NamesIn(string language) => [.. Names.Select(row => row[Math.Max(Array.IndexOf(Languages, language), 0)])];
}
