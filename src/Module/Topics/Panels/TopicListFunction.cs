using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A list with one group beside a topic's model. A class below says what a touched entry does.</summary>
public abstract class TopicListFunction(BaseModelView view, FunctionID fid, bool active, MultiStyleList? entries)
    : BaseMultiStyleListFunction(view, fid, active)
{
    /// <summary>None when the content has no entries; then the list stays away.</summary>
    protected MultiStyleList? Entries { get; } = entries;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        if (Entries is { multiStyleLists.Count: > 0 })
        {
            InitializeData(Entries, MuiltStyle.SIMPLE, Entries.defaultName, Entries.defaultName);
        }
        else
        {
            _currentGcomponent.Active = false;
        }
    }

    public override void SecondaryListOnclick(UiEventContext context)
    {
        base.SecondaryListOnclick(context);
        if (context.Sender.DataB is not MultiStyleListSecondaryData entry)
        {
            kelto_log.error_log("ui数据初始化时，没有数据类");
            return;
        }

        kelto_log.kelto_write_log($"SecondaryListOnclick:{entry.ch_name},{entry.name}");
        Choose(entry);
    }

    protected abstract void Choose(MultiStyleListSecondaryData entry);
}
