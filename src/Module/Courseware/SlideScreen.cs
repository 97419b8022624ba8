namespace Kelto.Module;

/// <summary>The number under which hosts ask for slides. The host shows them itself.</summary>
internal static class SlideScreen
{
    [ScreenFor("PPT")]
    internal static BaseKeltoScene? Open() => null;
}
