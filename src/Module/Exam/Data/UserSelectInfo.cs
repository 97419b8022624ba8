namespace Kelto.Module;

/// <summary>What the member answered to one question.</summary>
public sealed class UserSelectInfo
{
    /// <summary>The options as shown, or the picked part.</summary>
    public List<string>? userSelectTextArray { get; set; }

    public bool isError { get; set; }

    /// <summary>The answer has been checked: it counts, and the right one is shown.</summary>
    public bool isShowAs { get; set; }

    public int correctZhenIndex { get; set; }

    /// <summary>How deep the member has put the needle; the right depth is the question's.</summary>
    public float correctNeedleDepth { get; set; }

    public float correctNeedleRotation { get; set; }

    public int score { get; set; }

    public string? questionStatus { get; set; }

    internal UserSelectInfo Copy()
    {
        var copy = (UserSelectInfo)MemberwiseClone();
        copy.userSelectTextArray = userSelectTextArray?.ToList();
        return copy;
    }
}
