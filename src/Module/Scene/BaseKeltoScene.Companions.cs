using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What the scene has opened beside its own pages: pens over the screen, questions. It goes with the scene.</summary>
public partial class BaseKeltoScene
{
    private readonly List<Action> companions = [];

    /// <summary>Closes this when the scene leaves the front.</summary>
    public void TakeAlong(Action close) => companions.Add(close);

    internal void CloseCompanions()
    {
        Action[] open = [.. companions];
        companions.Clear();
        Guard.Each(open, static close => close());
    }
}
