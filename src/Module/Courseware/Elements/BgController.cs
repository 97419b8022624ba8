using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>A background. All those of a page share its surface: the one shown last is seen.</summary>
public sealed class BgController : BaseController
{
    private readonly PagePicture picture;

    public BgController() => picture = new PagePicture(this);

    public CanvasImage background { get; set; } = null!;

    public BackGroundElement currentBge { get; set; } = new();

    public override ElementBaseClass Element => currentBge;

    protected override string RecordPath => "BackGrounds/BackGround";

    protected override bool IsRecordBare => true;

    public override void Init()
    {
        base.Init();
        currentBge.isEnd = false;
        currentBge.aniList.Clear();
        if (currentBge.appearTime == 0)
        {
            initImage();
        }
    }

    /// <summary>It fills the page, which is placed as a whole.</summary>
    public override void InitRect() => picture.Load(pageNum, currentBge.fileName, PageWindow.Size);

    public override void DoAnimation(PPTAnimation ani)
    {
        if (!Takes(ani))
        {
            return;
        }

        if (ani.action == PPTAction.exit)
        {
            currentBge.endTime = ani.slideTime;
            picture.Leave();
        }
        else if (ani.action == PPTAction.entr)
        {
            currentBge.appearTime = ani.slideTime;
            initImage();
        }
    }

    public override void GoDie(float slideTime)
    {
        picture.Leave();
        if (currentBge.endTime == 0)
        {
            currentBge.endTime = slideTime;
        }
    }

    protected override void Destroyed() => picture.Dispose();

    /// <summary>One shown before may still be on its way to the surface.</summary>
    private void initImage()
    {
        foreach (BgController other in Object.Parent!.AllBelow<BgController>())
        {
            other.picture.Leave();
        }

        picture.ShowOn(background);
    }
}
