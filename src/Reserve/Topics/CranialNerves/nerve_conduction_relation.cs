/*
 * Carries one record as settable values without checks. The texts start empty rather than null,
 * and times, camera parameters and model lists stay strings that the reader has to parse.
 */
namespace Kelto.Module;

/// <summary>The same row as the operation recorder writes it.</summary>
public sealed class nerve_conduction_relation
{
    public int nerveConductionId { get; set; }

    public string nerveConductionVideoNo { get; set; } = "";

    public string videoNo { get; set; } = "";

    public string nounNo { get; set; } = "";

    public string nerveConductionStageTime { get; set; } = "";

    public string cameraParams { get; set; } = "";

    public string showModelList { get; set; } = "";

    public string menuName { get; set; } = "";

    public string menuType { get; set; } = "";
}
