using System.Collections;
using System.Globalization;
using Dialog3D;
using Engine;
using KVX;
using QVFW;
using static KVX.JsonText;

namespace ChannelIF;

public sealed partial class PayIF
{
    [PublicAPI]
    public void OnQueryPaySupportResp(string code) { }
}
