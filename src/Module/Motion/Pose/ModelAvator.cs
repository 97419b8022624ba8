using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Brings recorded or received poses to the joints of a figure, smoothed over time.</summary>
[InTemplates]
public sealed class ModelAvator : Component
{
    /// <summary>A recorded movement in the installed package, one pose a line.</summary>
    public string TextPath { get; set; } = "3.txt";

    public UDPReceive? udpReceive { get; set; }

    public VNectModel? VNectModel { get; set; }

    /// <summary>How much each stage keeps of what it held, from 0 to 1.</summary>
    public float LowPassParam { get; set; }

    public bool UseLowPassFilter { get; set; }

    /// <summary>Noise of the movement.</summary>
    public float KalmanParamQ { get; set; } = 0.001f;

    /// <summary>Noise of the measurement.</summary>
    public float KalmanParamR { get; set; } = 0.0015f;

    /// <summary>None until the recorded movement has been read.</summary>
    public string[]? datalist { get; private set; }

    public JointPoint[] jointPoints { get; private set; } = [];

    /// <summary>
    /// Shows a picture of the film, counted from 1. One without a pose changes nothing, nor does the film while somebody sends poses:
    /// the figure would tremble between the two.
    /// </summary>
    public void UpdataToPose(int frameIndex)
    {
        if (udpReceive is not { IsHeard: true })
        {
            Apply(datalist?.ElementAtOrDefault(frameIndex - 1));
        }
    }

    public async Task GetPointData()
    {
        string path = World.Folders.InPackage(TextPath);
        try
        {
            datalist = await File.ReadAllLinesAsync(path);
        }
        catch (IOException failure)
        {
            kelto_log.error_log($"The recorded movement can't be read: {failure.Message}");
        }
    }

    public void KalmanUpdate(JointPoint measurement)
    {
        measurementUpdate(measurement);
        measurement.X += (measurement.Now3D - measurement.X) * measurement.K;
        measurement.Pos3D = measurement.X;
    }

    public void measurementUpdate(JointPoint measurement)
    {
        Vector3 error = measurement.P + new Vector3(KalmanParamQ);
        measurement.K = error / (error + new Vector3(KalmanParamR));
        measurement.P = KalmanParamR * measurement.K;
    }

    protected override void Started()
    {
        jointPoints = VNectModel?.Initialize() ?? [];
        Guard.Follow(this, GetPointData());
    }

    protected override void FrameTick()
    {
        if (udpReceive is { IsHeard: true })
        {
            Apply(udpReceive.data);
        }
    }

    private void Apply(string? record)
    {
        if (jointPoints.Length == 0 || PoseRecordLine.Read(record) is not { } points)
        {
            return;
        }

        for (int i = 0; i < points.Length; i++)
        {
            jointPoints[i].Now3D = points[i];
        }

        foreach ((PositionIndex joint, Vector3 place) in TrunkJoints.Of(joint => points[(int)joint]))
        {
            jointPoints[(int)joint].Now3D = place;
        }

        foreach (JointPoint joint in jointPoints)
        {
            KalmanUpdate(joint);
            if (UseLowPassFilter)
            {
                Smooth(joint);
            }
        }
    }

    private void Smooth(JointPoint joint)
    {
        Vector3[] stages = joint.PrevPos3D;
        stages[0] = joint.Pos3D;
        for (int i = 1; i < stages.Length; i++)
        {
            stages[i] = (stages[i] * LowPassParam) + (stages[i - 1] * (1 - LowPassParam));
        }

        joint.Pos3D = stages[^1];
    }
}
