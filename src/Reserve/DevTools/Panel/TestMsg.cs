using Kelto.Engine;
using Kelto.Module;

namespace Kelto;

/// <summary>Tries the animated hint of a tool, and the older acupuncture.</summary>
public sealed class TestMsg : Component
{
    private AcuService? acuModule;

    /// <summary>Where the hint was published.</summary>
    public string adPath { get; set; } = "";

    public void OpenPEWA() => acuModule = new AcuService();

    public void ClosePEWA()
    {
        acuModule?.ServiceRemove();
        acuModule = null;
    }

    protected override void Started() =>
        KeltoGifTool.DownLoadKeltoGif(adPath, isH: false, hint => hint?.Make(Object));
}
