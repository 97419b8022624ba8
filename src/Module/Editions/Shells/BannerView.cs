using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The banners of a home, one in view at a time. Without any they take no room.</summary>
[CustomGComponent("HomeParts", "BannerView")]
public sealed class BannerView : CustomGComponent
{
    [BindingPath]
    private readonly UiList _bannerList = null!;

    [BindingPath]
    private readonly UiList _pageDots = null!;

    private JsonArray _bannerData = [];
    private PageDots dots = null!;
    private string? missing;

    /// <summary>Opens a banner that was tapped.</summary>
    public Action<JsonNode>? OnOpen { get; set; }

    /// <summary>Asks for the banners at an address. What is shown stays until others come.</summary>
    public void Load(string address) => HttpTool.HttpGetWithHeaderToken(
        address,
        text =>
        {
            missing = null;
            if (!IsDisposed)
            {
                SetData(Json.Read(text).ListOf("list"));
            }
        },
        _ => missing = address);

    /// <summary>Asks once more when no answer has come so far.</summary>
    public void LoadMissing()
    {
        if (missing is not null)
        {
            Load(missing);
        }
    }

    public void SetData(JsonArray records)
    {
        _bannerData = records;
        IsVisible = records.Count > 0;
        _bannerList.ItemCount = records.Count;
        dots.Refresh();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _bannerList.ItemRenderer = (index, banner) =>
        {
            banner.Width = _bannerList.Width;
            banner.Icon = _bannerData[index].TextOf("sPicUrl");
        };
        _bannerList.OnSizeChanged.Add(() => _bannerList.ItemCount = _bannerData.Count);
        _bannerList.OnClickItem.Add(context =>
        {
            if (_bannerData[_bannerList.GetChildIndex((UiObject)context.Data!)] is { } banner)
            {
                OnOpen?.Invoke(banner);
            }
        });
        dots = new PageDots(_bannerList, _pageDots);
        IsVisible = false;
    }
}
