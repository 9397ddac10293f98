/*
 * Numbers the requests and reports that pass between client and core about the world map.
 * WorldParam and OnWorldParam each count from 0 on their own, so a number means something only
 * together with its direction. The WMARG constants are arguments, not function codes.
 */
namespace Velmor.Boundary.Core;

/// <summary>Codes of the world-map functions.</summary>
public static class OrvelFunctionCode
{
    public const int WMARG_LOAD_CANCEL = 0;
    public const int WMARG_LOAD_FINISH = 1;
    /// <summary>
    /// Shares the value 1 with WMARG_LOAD_FINISH, as the two zeros are shared, so an argument can
    /// be read only with its function known.
    /// </summary>
    public const int WMARG_WM_MENU_OPEN = 1;
    public const int WMARG_WM_MENU_CLOSE = 0;

    /// <summary>What the client is asked for.</summary>
    public enum WorldParam
    {
        /// <summary>
        /// Values follow from the order, beginning at 0; an entry put in between would shift all
        /// after it.
        /// </summary>
        WMFUNC_AREA,
        WMFUNC_WATER,
        WMFUNC_OBJECT,
        WMFUNC_PLACE,
        WMFUNC_BASE,
        WMFUNC_XPOS,
        WMFUNC_YPOS,
        WMFUNC_FUKIDASHI,
        WMFUNC_ADJUST_YEAR,
        WMFUNC_OPEN_MENU,
        WMFUNC_MOVE_FLG,
        WMFUNC_DIARY_FLG,
        WMFUNC_DIARY_ANIM,
        WMFUNC_DIARY_PAGE,
        WMFUNC_FADE_IN_FLG,
        WMFUNC_FADE_OUT_FLG,
        WMFUNC_MC_SLOT,
        WMFUNC_MC_CONNECT,
        WMFUNC_MC_EMPTY_CHECK,
        WMFUNC_MC_FORMAT,
        WMFUNC_MC_END,
        WMFUNC_MC_DATABLOCK,
        WMFUNC_BONUS_MENU,
        WMFUNC_WORLD_CAMERA,
        WMFUNC_LOAD_DATA,
        WMFUNC_VILLGE_NAME,
        WMFUNC_LOAD_DATA_BUILD,
        /// <summary>
        /// Comes to 27, the number of entries before it.
        /// </summary>
        WMFUNC_MAX,
    }

    /// <summary>What the core is told.</summary>
    public enum OnWorldParam
    {
        ON_WMFUNC_CMAKE,
        ON_WMFUNC_LOAD_END,
        ON_WMFUNC_DIARY_OPEN,
        ON_WMFUNC_FADE_IN_END,
        ON_WMFUNC_FADE_OUT_END,
        ON_WMFUNC_MC_CHECK_END,
        ON_WMFUNC_MC_FORMAT_END,
        ON_WMFUNC_TITLE_END,
        ON_WMFUNC_BONUS_END,
        ON_WMFUNC_BGM,
        ON_WMFUNC_VILLGE_NAME_END,
        ON_WMFUNC_WM_MENU_STATE,
        ON_WMFUNC_REGISTER_STAGE,
        ON_WMFUNC_USER_NAME_END,
        ON_WMFUNC_WORLD_MAP_END,
        ON_WMFUNC_WORLD_MOVE_OFF,
        ON_WMFUNC_WORLD_MOVE_ON,
        /// <summary>
        /// Comes to 17 in the same way.
        /// </summary>
        ON_WMFUNC_MAX,
    }
}
