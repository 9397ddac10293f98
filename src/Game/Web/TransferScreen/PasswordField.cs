using Velmor.Engine;

namespace Velmor.Game.Web;

/// <summary>A form's field for a password. It shows one mark for each character.</summary>
public sealed class PasswordField : Component
{
    const char Mask = '●';

    [Setting] Label marks = null!;

    public string Text
    {
        get;
        set
        {
            field = value;
            marks.Text = new string(Mask, value.Length);
        }
    } = "";
}
