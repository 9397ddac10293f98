namespace Velmor.Game.Ui;

/// <summary>Marks a component that needs no game around it, so that it also works where a template is looked at by itself.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ShowsOnlyAttribute : Attribute;
