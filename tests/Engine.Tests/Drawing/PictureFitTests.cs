/*
 * Checks how PictureFit maps window places, counted from the top, to places in a 1280 by 720
 * picture, counted from the bottom, and back. The picture is scaled to fit and centred: a window
 * 960 high leaves bars of 120, one 1480 wide leaves bars of 100, and places in a bar lie outside
 * the picture, such as x = -100.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

public class PictureFitTests
{
    [Theory]
    [InlineData(1280, 720, 0, 0, 0, 720)]
    [InlineData(1920, 1080, 960, 540, 640, 360)]
    [InlineData(1280, 960, 0, 120, 0, 720)]
    [InlineData(1480, 720, 100, 720, 0, 0)]
    [InlineData(1480, 720, 0, 720, -100, 0)]
    public void Window_places_lead_into_the_picture_and_back(int width, int height, float x, float y, float pictureX, float pictureY)
    {
        var fit = new PictureFit(new PixelSize(width, height), new PixelSize(1280, 720));
        Assert.Equal(new Vector2(pictureX, pictureY), fit.ToPicture(new Vector2(x, y)));
        Assert.Equal(new Vector2(x, y), fit.ToWindow(new Vector2(pictureX, pictureY)));
    }
}
