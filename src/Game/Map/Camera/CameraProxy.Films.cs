using System.Text;
using Velmor.Boundary.Core;
using Velmor.Game.Foundation;

namespace Velmor.Game.Map;

// Hands the core the keys of a camera film.
unsafe partial class CameraProxy
{
    const string FilmBundle = "camera";
    const int CapacityNotGiven = 0;

    /// <summary>Writes nothing when the film is missing or has more keys than the core has room for.</summary>
    public static void LoadCam(nint ptr)
    {
        var param = *(LoadCamParam*)ptr;
        var name = Path.GetFileNameWithoutExtension(Encoding.ASCII.GetString((byte*)param.filename, param.filenameLength));
        if (AssetBundleManager.LoadAssetBlock(FilmBundle, name, typeof(CameraDataAsset)) is not CameraDataAsset { m_cam: var keys }
            || param.capacity != CapacityNotGiven && keys.Length > param.capacity)
        {
            Current.Log.Error($"LoadCam: Cannot load camera data {name} from {FilmBundle}");
            return;
        }
        *(int*)param.countAddr = keys.Length;
        var target = (CameraKey*)param.dataAddr;
        foreach (var key in keys) *target++ = new() { pos = key.m_pos, posRef = key.m_ref, angle = key.m_angle, roll = key.m_roll };
    }
}
