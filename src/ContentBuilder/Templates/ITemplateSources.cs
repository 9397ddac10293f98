using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>All that a template can name beyond itself.</summary>
public interface ITemplateSources
{
    /// <summary>The asset that an address such as "ui/kit:frame" names.</summary>
    Asset Asset(string address, Type type, SourceLine line);

    /// <summary>The colour of a name; null when there is none.</summary>
    Color32? ColorOf(string name);

    /// <summary>The fields that the name of a style stands for.</summary>
    IEnumerable<Field> Style(string name, SourceLine line);

    /// <summary>Notes that the template holds the number of this member. False when that is the id of a text that doesn't exist.</summary>
    bool UseNumber(Enum member);
}
