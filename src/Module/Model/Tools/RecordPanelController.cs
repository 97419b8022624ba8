using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Writes down what the user does to the model, to be replayed.</summary>
public sealed class RecordPanelController
{
    public static RecordPanelController instance => World.Current.Single<RecordPanelController>();

    /// <summary>A record is being made.</summary>
    public bool Active { get; set; }

    public List<RecordItem> Items { get; } = [];

    public void RecordCommand(RecordItem item) => Items.Add(item);

    internal static void Record(Func<RecordItem> make)
    {
        if (instance.Active)
        {
            instance.RecordCommand(make());
        }
    }
}
