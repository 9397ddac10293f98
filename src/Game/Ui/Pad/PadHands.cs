using System.Numerics;
using Velmor.Boundary.Core;

namespace Velmor.Game.Ui;

/// <summary>What the player's hands do in one frame, before it becomes the pad record.</summary>
public readonly record struct PadHands(Vector2 Stick, Vector2 Digital, Vector2 SubStick, PadStatusFlag Buttons);
