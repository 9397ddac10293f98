namespace Velmor.Boundary.Core;

/// <summary>Marks of a model in <see cref="LoadModelParam"/>.</summary>
public enum LoadModelFlags : ushort
{
    None,
    OmoideNpc,
}
