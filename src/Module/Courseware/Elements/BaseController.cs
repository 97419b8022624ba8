using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>
/// Plays one element of a page. The player calls it in this order: built with its page, then for each visit
/// <see cref="Init"/>, <see cref="Begin"/>, the steps, and <see cref="GoDie"/>.
/// </summary>
public abstract partial class BaseController : Component
{
    public int pageNum { get; private set; } = 1;

    public abstract ElementBaseClass Element { get; }

    /// <summary>Once, when the page is built; files are read ahead from here.</summary>
    public virtual void InitCompent(int pageNum) => this.pageNum = pageNum;

    /// <summary>The page comes.</summary>
    public virtual void Init() => AniIndex = 0;

    /// <summary>Puts the element where it belongs in the window of now.</summary>
    public abstract void InitRect();

    /// <summary>Playing starts or goes on.</summary>
    public virtual void Begin()
    {
    }

    public virtual void Pause()
    {
    }

    public virtual void Do(float slideTime)
    {
    }

    /// <summary>A step of the page; most are for other elements.</summary>
    public abstract void DoAnimation(PPTAnimation ani);

    /// <summary>The page is left.</summary>
    public abstract void GoDie(float slideTime);

    /// <summary>Whether a step is for this element; then it is kept and counts as carried out.</summary>
    protected bool Takes(PPTAnimation ani)
    {
        if (ani.shapeId != Element.shapeId)
        {
            return false;
        }

        if (!Element.aniList.Contains(ani))
        {
            Element.aniList.Add(ani);
        }

        PPTController.isExecuted = true;
        return true;
    }
}
