namespace Kelto.Ui.Toolkit;

/// <summary>Which edge or size of an object follows which one of its target.</summary>
public enum UiTie
{
    LeftLeft,
    LeftCentre,
    LeftRight,
    CentreCentre,
    RightLeft,
    RightCentre,
    RightRight,
    TopTop,
    TopMiddle,
    TopBottom,
    MiddleMiddle,
    BottomTop,
    BottomMiddle,
    BottomBottom,
    Width,
    Height,
    Size,

    /// <summary>The left edge alone follows, the right one stays.</summary>
    LeftEdgeLeft,
    LeftEdgeRight,
    RightEdgeLeft,
    RightEdgeRight,
    TopEdgeTop,
    TopEdgeBottom,
    BottomEdgeTop,
    BottomEdgeBottom,
}

/// <summary>Ties to other objects, kept when those move or change their size.</summary>
public partial class UiObject
{
    private List<(UiObject Target, UiTie Tie, bool Percent)>? ties;
    private List<UiObject>? followers;
    private bool isFollowing;
    private bool isFollowingAcross;
    private float owedWidth; // what a size below nothing lacks, so that it comes back right
    private float owedHeight;

    /// <summary>
    /// Ties an edge or size to another object, which may be the parent, a sibling or an own child. The distance
    /// of now stays; a place set later by code is the new distance. By percent the distance grows with the target.
    /// </summary>
    public void TieTo(UiObject target, UiTie tie, bool byPercent = false)
    {
        if (ties?.Contains((target, tie, byPercent)) ?? false)
        {
            return;
        }

        (ties ??= []).Add((target, tie, byPercent));
        if (!(target.followers ??= []).Contains(this))
        {
            target.followers.Add(this);
        }
    }

    public void Untie(UiObject target)
    {
        ties?.RemoveAll(known => known.Target == target);
        ForgetFreeTargets(target);
    }

    public void UntieAll()
    {
        foreach (UiObject target in ties?.Select(tie => tie.Target).Distinct().ToArray() ?? [])
        {
            Untie(target);
        }
    }

    /// <summary>Takes over the ties of another object.</summary>
    internal void TakeTies(UiObject from)
    {
        foreach ((UiObject target, UiTie tie, bool percent) in from.ties?.ToArray() ?? [])
        {
            TieTo(target, tie, percent);
        }
    }

    private void ForgetFreeTargets(UiObject target)
    {
        if (!(ties?.Exists(known => known.Target == target) ?? false))
        {
            target.followers?.Remove(this);
        }
    }

    private void TellFollowers(float dx, float dy, float dw, float dh)
    {
        for (int i = 0; i < (followers?.Count ?? 0); i++)
        {
            followers![i].Follow(this, dx, dy, dw, dh);
        }
    }

    private void Follow(UiObject target, float dx, float dy, float dw, float dh)
    {
        if (isFollowing)
        {
            return;
        }

        isFollowing = true; // an own child as target would call back without end
        try
        {
            if (target == Parent)
            {
                (dx, dy) = (0, 0); // children count from their parent's corner
            }

            foreach ((UiObject known, UiTie tie, bool percent) in ties!.ToArray())
            {
                if (known == target)
                {
                    Keep(target, tie, percent, (dx, dw), (dy, dh));
                }
            }
        }
        finally
        {
            isFollowing = false;
        }
    }

    private void Keep(UiObject target, UiTie tie, bool percent, (float Place, float Size) across, (float Place, float Size) down)
    {
        if (tie is UiTie.Size)
        {
            Keep(target, UiTie.Width, percent, across, down);
            Keep(target, UiTie.Height, percent, across, down);
            return;
        }

        bool isAcross = tie is <= UiTie.RightRight or UiTie.Width or >= UiTie.LeftEdgeLeft and <= UiTie.RightEdgeRight;
        (float place, float size) = isAcross ? across : down;
        float now = isAcross ? target.width : target.height;
        float growth = percent && now - size > 0 ? now / (now - size) : 1;
        float origin = target == Parent ? 0 : isAcross ? target.x : target.y;
        (float at, float length) = isAcross ? (x, width) : (y, height);
        (float move, float stretch) = tie switch
        {
            UiTie.Width or UiTie.Height => (0, percent ? length * (growth - 1) : size),
            _ when percent => (((at - origin + place) * (growth - 1)) + place, 0),
            UiTie.LeftLeft or UiTie.RightLeft or UiTie.TopTop or UiTie.BottomTop => (place, 0),
            UiTie.LeftCentre or UiTie.CentreCentre or UiTie.RightCentre
                or UiTie.TopMiddle or UiTie.MiddleMiddle or UiTie.BottomMiddle => (place + (size / 2), 0),
            UiTie.LeftEdgeLeft or UiTie.TopEdgeTop => (place, -place),
            UiTie.LeftEdgeRight or UiTie.TopEdgeBottom => (place + size, -place - size),
            UiTie.RightEdgeLeft or UiTie.BottomEdgeTop => (0, place),
            UiTie.RightEdgeRight or UiTie.BottomEdgeBottom => (0, place + size),
            _ => (place + size, 0f),
        };
        isFollowingAcross = isAcross;
        if (isAcross)
        {
            SetPosition(x + move, y);
            SetTiedWidth(length + owedWidth + stretch);
        }
        else
        {
            SetPosition(x, y + move);
            SetTiedHeight(length + owedHeight + stretch);
        }
    }

    /// <summary>Takes a width that may be below nothing while the target is still small.</summary>
    internal void SetTiedWidth(float wanted)
    {
        owedWidth = Math.Min(0, wanted);
        SetSize(wanted, height);
    }

    internal void SetTiedHeight(float wanted)
    {
        owedHeight = Math.Min(0, wanted);
        SetSize(width, wanted);
    }

    /// <summary>
    /// An object tied by its middle or far edge keeps that one in place when its own size changes, also when a text gets
    /// more lines because its width has followed.
    /// </summary>
    private void HoldTies(float dw, float dh)
    {
        if (isFollowing)
        {
            (dw, dh) = isFollowingAcross ? (0f, dh) : (dw, 0f);
        }

        if (ties is null || (dw, dh) == (0, 0))
        {
            return;
        }

        float dx = 0;
        float dy = 0;
        foreach ((_, UiTie tie, _) in ties)
        {
            switch (tie)
            {
                case UiTie.CentreCentre:
                    dx = -dw / 2;
                    break;
                case UiTie.RightLeft or UiTie.RightCentre or UiTie.RightRight:
                    dx = -dw;
                    break;
                case UiTie.MiddleMiddle:
                    dy = -dh / 2;
                    break;
                case UiTie.BottomTop or UiTie.BottomMiddle or UiTie.BottomBottom:
                    dy = -dh;
                    break;
            }
        }

        if (!isPivotAnchor)
        {
            SetPosition(x + dx, y + dy);
        }
    }
}
