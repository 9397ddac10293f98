/*
 * Holds one row of a package list as plain text, in a form that CsvParser can fill field by field
 * through Add.
 */
namespace Velmor.Game.Foundation;

/// <summary>A row in a list of packages.</summary>
public sealed class AssetVersionData : IStringAdditionable
{
    public string name = "";
    public string hash = "";
    public string size = "";
    public string date = "";

    /// <summary>With slashes on every system.</summary>
    public string path = "";

    public void Add(int idx, string value)
    {
        // A number above 4 is ignored, and a short row leaves its remaining fields empty.
        switch (idx)
        {
            case 0:
                name = value;
                break;
            case 1:
                hash = value;
                break;
            case 2:
                size = value;
                break;
            case 3:
                date = value;
                break;
            case 4:
                // For example, "a\b" is kept as "a/b".
                path = value.Replace('\\', '/');
                break;
        }
    }
}
