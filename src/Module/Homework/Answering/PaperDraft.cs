using System.Text;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The answers of a homework that is being worked, written down on this device at each change, as the program may be killed.
/// They go when the page is left or its answers are handed in.
/// </summary>
internal sealed class PaperDraft(BaseKeltoScene page, string name)
{
    private string? written;

    private string Place
    {
        get
        {
            PublicData.instance.RefreshHomeWorkPath();
            return $"{PublicData.instance.HomeWorkPath}{Uri.EscapeDataString(name)}.json";
        }
    }

    /// <summary>None unless the program has ended in the midst of the work.</summary>
    public Task<List<UserOptionInfo>?> Read()
    {
        string place = Place;
        return FileQueue.Current.Next(() => KeptFile.TryRead(
            place, static text => ExamJson.Parse<List<UserOptionInfo>>(Encoding.UTF8.GetString(text)), out List<UserOptionInfo>? answers) ? answers : null);
    }

    /// <summary>The first answers told are those that the paper has opened with.</summary>
    public void Keep(PaperUiItem paper)
    {
        string now = paper.Answers;
        if (now != (written ??= now) && LoginOver.IsOwnerOf(page))
        {
            written = now;
            (string place, string answers) = (Place, HomeworkMarking.ProcessQuestions(paper).content);
            Guard.Follow(this, FileQueue.Current.Next(() => KeptFile.Write(place, answers)));
        }
    }

    public void Drop()
    {
        string place = Place;
        Guard.Follow(this, FileQueue.Current.Next(() => KeptFile.Delete(place)));
    }
}
