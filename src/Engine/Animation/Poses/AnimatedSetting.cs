using System.Numerics;

namespace Velmor.Engine;

/// <summary>One setting of a component, or the switch of an object, that clips move.</summary>
sealed record AnimatedSetting(object Target, string Name, Func<Vector4> Read, Action<Vector4> Write)
{
    /// <summary>Null when the target has no such setting or it is of a kind that can't be animated.</summary>
    internal static AnimatedSetting? Find(object target, string name)
    {
        if (target.GetType().GetProperty(name) is not { CanRead: true, CanWrite: true } property) return null;
        var (get, set) = (property.GetMethod!, property.SetMethod!);
        if (property.PropertyType == typeof(float))
            return Make<float>(static v => new(v, 0, 0, 0), static v => v.X);
        if (property.PropertyType == typeof(bool))
            return Make<bool>(static v => new(v ? 1 : 0, 0, 0, 0), static v => v.X > 0.5f);
        if (property.PropertyType == typeof(Vector2))
            return Make<Vector2>(static v => new(v, 0, 0), static v => new(v.X, v.Y));
        if (property.PropertyType == typeof(Vector3))
            return Make<Vector3>(static v => new(v, 0), static v => new(v.X, v.Y, v.Z));
        if (property.PropertyType == typeof(Color))
            return Make<Color>(static v => v, static v => new(v.X, v.Y, v.Z, v.W));
        return null;

        AnimatedSetting Make<T>(Func<T, Vector4> pack, Func<Vector4, T> unpack)
        {
            var (read, write) = (get.CreateDelegate<Func<T>>(target), set.CreateDelegate<Action<T>>(target));
            return new(target, name, () => pack(read()), v => write(unpack(v)));
        }
    }
}
