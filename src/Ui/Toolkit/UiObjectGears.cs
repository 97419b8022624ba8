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
    public void Follow(UiController controller, UiTrait trait) => GearFor(controller, trait).Start(this);

    /// <summary>Sets the value of a property for one page.</summary>
    public void Follow(UiController controller, UiTrait trait, string page, object? value)
    {
        UiGear gear = GearFor(controller, trait);
        gear.Start(this);
        gear.Set(controller.IdOf(page), value);
        if (controller.SelectedPageId == controller.IdOf(page))
        {
            ApplyPage(controller);
        }
    }

    /// <summary>Writes a property for all pages that have no value of their own.</summary>
    internal void SetUsual(UiTrait trait, object? value)
    {
        UiGear[] known = gears?.Where(gear => gear.Trait == trait).ToArray() ?? [];
        if (known.Length == 0)
        {
            UiTraits.Write(this, trait, value);
        }

        foreach (UiGear gear in known)
        {
            gear.SetUsual(value);
            ApplyPage(gear.Controller);
        }
    }

    /// <summary>Stores a value written by code for the selected page of the controllers that it follows.</summary>
    public void KeepForPage(UiTrait trait)
    {
        if (gears is null || isApplying)
        {
            return;
        }

        foreach (UiGear gear in gears)
        {
            if (gear.Trait == trait)
            {
                gear.Keep(this);
            }
        }
    }

    /// <summary>What a property is on a page that gives it a value; none otherwise.</summary>
    private protected object? ValueOn(UiController controller, UiTrait trait, string page) =>
        gears?.Find(gear => gear.Controller == controller && gear.Trait == trait)?.ValueOn(controller.IdOf(page));

    internal virtual void ApplyPage(UiController controller)
    {
        bool before = isApplying;
        isApplying = true;
        try
        {
            foreach (UiGear gear in gears?.ToArray() ?? [])
            {
                if (gear.Controller == controller)
                {
                    gear.Apply(this);
                }
            }
        }
        finally
        {
            isApplying = before;
        }

        ApplyShowing();
    }

    private UiGear GearFor(UiController controller, UiTrait trait)
    {
        gears ??= [];
        UiGear? gear = gears.Find(known => known.Controller == controller && known.Trait == trait);
        if (gear is null)
        {
            gears.Add(gear = new UiGear(controller, trait));
            controller.Connect(this);
        }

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
