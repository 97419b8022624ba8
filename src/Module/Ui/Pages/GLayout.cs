using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Where a <see cref="GLayout"/> gets its rows from.</summary>
public interface IContentLayout
{
    JsonNode? _getItemData(int index);

    void _clickItem(JsonNode data);

    void _renderItem(JsonNode data, UiObject item);

    /// <summary>The address of a row's component; none for the list's usual one.</summary>
    string? _provideItem(int index);
}

/// <summary>A row that takes its data itself.</summary>
public interface IContentData
{
    void InitData(JsonNode data);
}

/// <summary>A component with one list whose rows its subclass supplies.</summary>
public abstract class GLayout : CustomGComponent
{
    protected UiList? _layout { get; private set; }

    protected IContentLayout? _iContentLayout { get; private set; }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _layout = GetChild("_layout") as UiList;
        if (_layout is null)
        {
            return;
        }

        _iContentLayout = this as IContentLayout;
        _layout.OnClickItem.Add(Click);
        _layout.ItemRenderer = Render;
        _layout.ItemProvider = index => _iContentLayout?._provideItem(index);
    }

    private void Render(int index, UiObject item)
    {
        if (_iContentLayout?._getItemData(index) is not { } data)
        {
            return;
        }

        _iContentLayout._renderItem(data, item);
        item.Data = data;
        (item as IContentData)?.InitData(data);
    }

    private void Click(UiEventContext context)
    {
        if (context.Data is UiObject { Data: JsonNode data })
        {
            _iContentLayout?._clickItem(data);
        }
    }
}
