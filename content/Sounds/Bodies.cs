using Velmor.ContentBuilder.Sounds;

namespace Velmor.Content.Sounds;

/// <summary>How things ring when they are struck.</summary>
static class Bodies
{
    /// <summary>A tuned bar of wood.</summary>
    public static Overtone[] Bar => [new(1, 1, 1), new(3.98f, 0.3f, 0.25f), new(9.2f, 0.09f, 0.08f)];

    public static Overtone[] Plank =>
        [new(1, 1, 1), new(1.58f, 0.7f, 0.7f), new(2.37f, 0.5f, 0.5f), new(3.9f, 0.3f, 0.3f), new(6.1f, 0.15f, 0.2f)];

    public static Overtone[] Skin =>
        [new(1, 1, 1), new(1.59f, 0.55f, 0.6f), new(2.14f, 0.4f, 0.45f), new(2.3f, 0.3f, 0.4f), new(2.92f, 0.2f, 0.3f),
            new(3.6f, 0.14f, 0.2f)];

    /// <summary>A small tuned bell; the second tone beats against the first.</summary>
    public static Overtone[] Chime => [new(1, 1, 1), new(1.003f, 0.3f, 0.9f), new(2.76f, 0.22f, 0.35f), new(5.4f, 0.09f, 0.12f)];

    public static Overtone[] Bell =>
        [new(0.5f, 0.4f, 1), new(1, 1, 0.8f), new(1.19f, 0.55f, 0.6f), new(1.5f, 0.25f, 0.5f), new(2, 0.7f, 0.45f), new(3.01f, 0.3f, 0.25f),
            new(4.2f, 0.2f, 0.15f)];

    public static Overtone[] Iron =>
        [new(1, 1, 1), new(1.47f, 0.8f, 0.8f), new(2.09f, 0.7f, 0.7f), new(2.56f, 0.5f, 0.6f), new(3.71f, 0.4f, 0.4f),
            new(5.13f, 0.25f, 0.3f)];

    public static Overtone[] Glass => [new(1, 1, 1), new(2.32f, 0.5f, 0.6f), new(4.25f, 0.25f, 0.35f)];

    public static Overtone[] Gut => String(12, 0.27f, 1.25f, 0.5f);

    /// <summary>A string that is plucked at a part of its length; higher overtones are weaker and die sooner.</summary>
    public static Overtone[] String(int overtones, float pluckedAt, float dullness, float damping) =>
    [
        .. Enumerable.Range(1, overtones).Select(n => new Overtone(
            n * MathF.Sqrt(1 + 0.00006f * n * n), MathF.Sin(n * MathF.PI * pluckedAt) / MathF.Pow(n, dullness),
            1 / (1 + damping * (n - 1)))),
    ];
}
