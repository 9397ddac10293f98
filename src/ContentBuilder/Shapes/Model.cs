using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>
/// A program that shapes one model, the same each time. Mark a static method with the bundles "m001" and "m001_anim" and let
/// it call <see cref="Pack"/>: the first gets the model, the second its motions.
/// </summary>
public abstract class Model
{
    /// <summary>Bones, clay and motions. Make the figure, lay clay around its bones, record its clips.</summary>
    public abstract Figure Shape();

    public void Pack(BundleMaker bundle)
    {
        var figure = Shape();
        if (bundle.Bundle.EndsWith("_anim"))
            foreach (var clip in figure.Clips) bundle.Add(clip.Name, clip);
        else FigureTemplate.Pack(figure, bundle);
    }
}
