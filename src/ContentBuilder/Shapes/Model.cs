using Velmor.Engine;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>Shapes one model. Every class of this kind is found by itself: to add a model, copy a neighbour.</summary>
public abstract class ModelSource
{
    /// <summary>A letter for the kind (c party, m monster, n people, f things, w weapons, l places) and three digits.</summary>
    public abstract string Name { get; }

    public abstract Model Shape();

    public static IEnumerable<ModelSource> All() => typeof(ModelSource).Assembly.GetTypes()
        .Where(t => t.IsSubclassOf(typeof(ModelSource)) && !t.IsAbstract)
        .Select(t => (ModelSource)Activator.CreateInstance(t)!)
        .OrderBy(m => m.Name, StringComparer.Ordinal);
}

/// <summary>A finished figure with its motions and, if it has one, its face.</summary>
public sealed record Model(Figure Figure, IReadOnlyList<AnimationClip> Clips, FaceStyle? Face = null);
