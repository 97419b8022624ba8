using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Which acupuncture scenes offer a side of the body and a body with genitals, and the chosen side.</summary>
public static class KeltoAcuSettingDefined
{
    private const string Key = "JLSide";
    private const int Left = -1;

    public static bool NeedJlSide(string sceneType) => sceneType is "ACU" or "ACU_PLUS";

    public static bool NeedGenital(string sceneType) =>
        sceneType is "ACU" or "ACU_PLUS" or "NULL" or "ACUCutAnatomy" or "ACU_DONG" or "AcuSystem";

    /// <summary>0 both sides, -1 left, 1 right.</summary>
    public static int GetJlSide(string sceneType) =>
        NeedJlSide(sceneType) ? World.Current.Settings.GetInt(Key, Left) : Left;

    public static void SetJlSide(int value) => World.Current.Settings.Set(Key, value);
}
