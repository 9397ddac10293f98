using Velmor.Content.Interface;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Title;

/// <summary>The sign of the game's window: the wagon under the evening sky.</summary>
static class ProgramIcon
{
    [Bundle("resources")]
    static void Draw(BundleMaker bundle) => bundle.Add("Icon", Drawing.Picture(128, 128, canvas =>
    {
        canvas.Inked(Box(4, 4, 124, 124, 26), Palette.Dusk);
        canvas.Place(14, 22, 0.52f, Indicators.Wagon);
        canvas.Place(24, 80, 0.52f, Indicators.Wheel);
        canvas.Place(72, 80, 0.52f, Indicators.Wheel);
    }));
}
