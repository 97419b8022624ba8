using System.Globalization;
using System.Xml.Linq;

namespace Kelto.Module.Courseware;

/// <summary>What an element has done can be replayed, and written back into the courseware.</summary>
public abstract partial class BaseController
{
    /// <summary>The next recorded step.</summary>
    public int AniIndex { get; private set; }

    /// <summary>The element's place in the XML of its page, such as "Images/Image".</summary>
    protected abstract string RecordPath { get; }

    /// <summary>Tools write these anew; of the others they keep the rest.</summary>
    protected virtual bool IsRecordBare => false;

    /// <summary>Carries out the recorded steps that are due.</summary>
    public void runAni(ElementBaseClass element, float slideTime)
    {
        while (AniIndex < element.aniList.Count && element.aniList[AniIndex].slideTime < slideTime)
        {
            DoAnimation(element.aniList[AniIndex++]);
        }
    }

    /// <summary>Puts the recorded steps in order and numbers them anew.</summary>
    public void DoSort()
    {
        Element.aniList.Sort(static (one, other) => one.id.CompareTo(other.id));
        for (int i = 0; i < Element.aniList.Count; i++)
        {
            Element.aniList[i].id = i;
        }
    }

    /// <summary>Writes when the element came and went into the page's XML.</summary>
    public void QuicklyComeIntoBowl(XElement slideXml)
    {
        string id = Element.id.ToString(CultureInfo.InvariantCulture);
        string[] path = RecordPath.Split('/');
        XElement? record = slideXml.Elements(path[0]).Elements(path[1]).FirstOrDefault(item => (string?)item.Attribute("id") == id);
        if (record is null)
        {
            kelto_log.kelto_write_log("currElement == NULL !!!!!!!!!!!!1");
            return;
        }

        if (Element.appearTime >= Element.endTime)
        {
            Element.endTime = (float?)slideXml.Attribute("totalTime") ?? 0;
        }

        if (IsRecordBare)
        {
            record.RemoveAttributes();
            record.SetAttributeValue("id", id);
            record.SetAttributeValue("Filename", Element.fileName);
        }

        record.SetAttributeValue("appearTime", Element.appearTime);
        record.SetAttributeValue("endTime", Element.endTime);
        record.SetAttributeValue("shapeId", null);
    }
}
