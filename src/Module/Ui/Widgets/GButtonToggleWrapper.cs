using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Turns a component with a controller "selected" into a switch. Members of a group switch each other off.</summary>
public class GButtonToggleWrapper : BaseGWrapper<UiComponent>
{
    public const string CONTROLLER_SELECTED = "selected";

    private sealed class Groups
    {
        public Dictionary<string, List<GButtonToggleWrapper>> Map { get; } = [];
    }

    private UiController _selected = null!;
    private bool _isOn;
    private List<GButtonToggleWrapper>? _group;

    public Action<bool>? OnValueChanged { get; set; }

    public Action<bool, UiObject>? OnValueChanged2 { get; set; }

    public bool IsOn
    {
        get => _isOn;
        set => Set(value, true);
    }

    /// <summary>Whether the switch joins the group of its parent's name.</summary>
    protected virtual bool DefaultGroup => false;

    private static Dictionary<string, List<GButtonToggleWrapper>> _groupMap => World.Current.Single<Groups>().Map;

    /// <summary>Adds a switch to a group; the first one of a group starts on.</summary>
    public static void SetGroup(string name, GButtonToggleWrapper toggle)
    {
        // Switches whose page has closed have left: a page that opens again starts with one that is on.
        if (_groupMap.TryGetValue(name, out List<GButtonToggleWrapper>? members))
        {
            members.RemoveAll(member => member._gComponent.IsDisposed);
        }

        bool isFirst = members is not { Count: > 0 };
        if (isFirst)
        {
            _groupMap[name] = members = [];
        }

        members!.Add(toggle);
        toggle._group = members;
        toggle.__Init(isFirst);
    }

    /// <summary>Takes one switch out of a group, or without one all of them.</summary>
    public static void RemoveGroup(string name, GButtonToggleWrapper? toggle)
    {
        if (!_groupMap.TryGetValue(name, out List<GButtonToggleWrapper>? members))
        {
            return;
        }

        foreach (GButtonToggleWrapper member in members.Where(member => toggle is null || member == toggle).ToArray())
        {
            member._group = null;
            members.Remove(member);
        }

        if (members.Count == 0)
        {
            _groupMap.Remove(name);
        }
    }

    public void Set(bool value, bool sendCallback)
    {
        if (value == _isOn)
        {
            return;
        }

        __Init(value);
        if (value)
        {
            foreach (GButtonToggleWrapper other in _group?.ToArray() ?? [])
            {
                if (other != this && !other._gComponent.IsDisposed)
                {
                    other.Set(false, true);
                }
            }
        }

        if (sendCallback)
        {
            OnValueChanged?.Invoke(_isOn);
            OnValueChanged2?.Invoke(_isOn, _gComponent);
        }
    }

    /// <summary>Sets the state without telling anybody.</summary>
    public void __Init(bool value)
    {
        _isOn = value;
        _selected.SelectedIndex = value ? 1 : 0;
    }

    /// <summary>A click never switches a member of a group off.</summary>
    public void OnClick(UiEventContext context) => Set(_group is not null || !_isOn, true);

    protected override void Awake(UiComponent gComponent)
    {
        base.Awake(gComponent);
        _selected = gComponent.GetController(CONTROLLER_SELECTED) ?? MakeController();
        if (DefaultGroup)
        {
            SetGroup(gComponent.Parent?.DisplayName ?? "", this);
        }
        else
        {
            __Init(false);
        }

        gComponent.OnClick.Add(OnClick);
    }

    /// <summary>Keeps the state of a component that has no look for it.</summary>
    private static UiController MakeController()
    {
        var controller = new UiController(CONTROLLER_SELECTED);
        controller.AddPage("unselected");
        controller.AddPage("selected");
        return controller;
    }
}

/// <summary>A switch that shares a group with those beside it.</summary>
public sealed class GGroupToggle : GButtonToggleWrapper
{
    protected override bool DefaultGroup => true;
}
