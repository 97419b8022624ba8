using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The content of a home's tab. It is filled once, when the tab is first chosen.</summary>
public abstract class HomeSubContent : CustomGComponent, IContentData
{
    private bool isFilled;

    public void InitData(JsonNode data)
    {
        if (!isFilled)
        {
            isFilled = true;
            Fill(data);
        }
    }

    protected abstract void Fill(JsonNode record);
}
