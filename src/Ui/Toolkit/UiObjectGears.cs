namespace Kelto.Ui.Toolkit;

/// <summary>Properties that follow the chosen page of a controller.</summary>
public partial class UiObject
{
    private List<UiGear>? gears;
    private List<(UiController Controller, HashSet<string> Pages)>? showing;
    private bool isApplying;

    private bool IsHiddenByPage { get; set; }

    /// <summary>Shows the object only on these pages, given by name, id or position.</summary>
    public void ShowOn(UiController controller, params string[] pages)
    {
        showing ??= [];
        showing.RemoveAll(known => known.Controller == controller);
        showing.Add((controller, [.. pages.Select(controller.IdOf)]));
        controller.Connect(this);
        ApplyShowing();
    }

    /// <summary>Lets a property follow a controller; values that code writes are kept for the selected page.</summary>
    public void Follow(UiController controller, UiTrait trait) => GearFor(controller, trait);

    /// <summary>Sets the value of a property for one page.</summary>
    public void Follow(UiController controller, UiTrait trait, string page, object? value)
    {
        GearFor(controller, trait).Set(controller, controller.IdOf(page), value);
        if (controller.SelectedPageId == controller.IdOf(page))
        {
            ApplyPage(controller);
        }
    }

    /// <summary>Writes a property for all pages that have no value of their own.</summary>
    internal void SetUsual(UiTrait trait, object? value)
    {
        if (gears?.Find(known => known.Trait == trait) is { } gear)
        {
            gear.SetUsual(value);
            Apply(gear);
        }
        else
        {
            UiTraits.Write(this, trait, value);
        }
    }

    /// <summary>Stores a value written by code for the selected page of the controllers that it follows.</summary>
    public void KeepForPage(UiTrait trait)
    {
        if (!isApplying)
        {
            gears?.Find(known => known.Trait == trait)?.Keep(this);
        }
    }

    /// <summary>What a property is on a page that gives it a value; none otherwise.</summary>
    private protected object? ValueOn(UiController controller, UiTrait trait, string page) =>
        gears?.Find(gear => gear.Trait == trait)?.ValueOn(controller, controller.IdOf(page));

    internal virtual void ApplyPage(UiController controller)
    {
        foreach (UiGear gear in gears?.ToArray() ?? [])
        {
            if (gear.Follows(controller) && controller.SelectedIndex >= 0)
            {
                Apply(gear);
            }
        }

        ApplyShowing();
    }

    private void Apply(UiGear gear)
    {
        bool before = isApplying;
        isApplying = true;
        try
        {
            gear.Apply(this);
        }
        finally
        {
            isApplying = before;
        }
    }

    private UiGear GearFor(UiController controller, UiTrait trait)
    {
        gears ??= [];
        UiGear? gear = gears.Find(known => known.Trait == trait);
        if (gear is null)
        {
            gears.Add(gear = new UiGear(trait));
        }

        gear.Follow(controller, this);
        controller.Connect(this);
        return gear;
    }

    private void ApplyShowing()
    {
        bool isHidden = showing?.Exists(known =>
            known.Controller.SelectedIndex >= 0 && !known.Pages.Contains(known.Controller.SelectedPageId)) ?? false;
        if (isHidden != IsHiddenByPage)
        {
            IsHiddenByPage = isHidden;
            VisibilityChanged();
        }
    }
}
