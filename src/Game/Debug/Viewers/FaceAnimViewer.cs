/*
 * The sliders feed the camera and wind handlers, the choice feeds the texture animator, and
 * OnFrame moves the model by the mouse. The fields distance, force and face hold what the controls
 * show on the next draw. A left drag is measured from the angles and mouse position stored when
 * the button went down.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Game.Debug;

/// <summary>Shows a model's faces. The left mouse button turns it, and the right one lets it drop, to see its hair settle.</summary>
public sealed class FaceAnimViewer : GuiPanel
{
    const int MostGroups = 3;
    const float SliderStep = 0.25f;
    const float DegreesAPixel = -0.2f;
    const float FallAFrame = 0.2f;

    [Setting] TexAnimator texAnimator = null!;
    [Setting] DynamicsController dynamicsController = null!;
    [Setting] Vector3 nearPos = new(0, 13, 8);
    [Setting] Vector3 farPos = new(0, 7, 18);
    [Setting] Vector3 windVecPos = new(1, 4, 1);

    float distance = 0.5f;
    float force;
    string face = "";
    Vector2 lastMousePosition;
    Vector3 baseEulerAngles;

    /// <summary>The faces of the first three kinds, which their first letters tell, kind by kind.</summary>
    public static IEnumerable<string> CreateAnimNodeList(IEnumerable<string> animNames) =>
        animNames.GroupBy(name => name[0]).Take(MostGroups).SelectMany(group => group);

    public void OnCameraSliderValueChanged(float value)
    {
        distance = Math.Clamp(value, 0, 1);
        // 0 puts the camera at nearPos and 1 at farPos; with the default positions, 0.5 gives (0,
        // 10, 13).
        Current.MainCamera?.Transform.Position = Vector3.Lerp(nearPos, farPos, distance);
    }

    public void OnForceSliderValueChanged(float value)
    {
        force = value;
        // The value scales all three axes: with the default vector, 0.5 sends (0.5, 2, 0.5).
        dynamicsController.SetDynaVector(windVecPos.X * value, windVecPos.Y * value, windVecPos.Z * value);
    }

    protected override void OnStarted()
    {
        FadeManager.FadeInScreen(1);
        // Places the camera by the starting distance, which would otherwise count only after the
        // slider was moved.
        OnCameraSliderValueChanged(distance);
    }

    protected override void OnGui(Gui gui)
    {
        gui.Number("Camera", distance, SliderStep, 0, 1, OnCameraSliderValueChanged);
        gui.Number("Wind", force, SliderStep, 0, 1, OnForceSliderValueChanged);
        gui.Choice(CreateAnimNodeList(texAnimator.animNames), face, name => texAnimator.Change(face = name));
    }

    protected override void OnFrame()
    {
        var input = World.Get<InputState>();
        var model = texAnimator.Transform;
        // Turning from the stored start keeps rounding from adding up over frames: 100 pixels to
        // the right always means -20 degrees from where the drag began.
        if (input.WentDown(MouseButton.Left)) (baseEulerAngles, lastMousePosition) = (model.LocalEulerAngles, input.MousePosition);
        else if (input.IsHeld(MouseButton.Left))
            model.LocalEulerAngles = baseEulerAngles + Vector3.UnitY * (input.MousePosition.X - lastMousePosition.X) * DegreesAPixel;

        var place = model.LocalPosition;
        // Lifts only a model that rests at exactly 0, and it then sinks by 0.2 a frame. Math.Max
        // ends the fall on exactly 0, which this equality test needs for the next click.
        if (input.WentDown(MouseButton.Right) && place.Y == 0) model.LocalPosition = Vector3.UnitY;
        else if (place.Y > 0) model.LocalPosition = place with { Y = Math.Max(place.Y - FallAFrame, 0) };
    }
}
