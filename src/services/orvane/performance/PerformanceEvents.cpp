/*
 * Lists the fields of the performance records for the event builder's field tables. Each entry
 * ties a member to two names, its own and a key that differs by a lower-case first letter, as in
 * "HLc30" and "hLc30". The events about a screen get their table from ScreenMeasurement in the
 * header, so only the records and the device event are described here.
 */
#include "services/orvane/performance/PerformanceEvents.h"

namespace Quenlo::Orvane {

void PerformanceData::Describe(FieldTable<PerformanceData>& table) {
    table.Field("BT", "bT", &PerformanceData::BT);
    table.Field("A", "a", &PerformanceData::A);
    table.Field("SC", "sC", &PerformanceData::SC);
    table.Field("M", "m", &PerformanceData::M);
    table.Field("HLc30", "hLc30", &PerformanceData::HLc30);
    table.Field("HLc70", "hLc70", &PerformanceData::HLc70);
    table.Field("SD", "sD", &PerformanceData::SD);
    table.Field("QS", "qS", &PerformanceData::QS);
    table.Field("OV", "oV", &PerformanceData::OV);
    table.Field("BN", "bN", &PerformanceData::BN);
    table.Field("DM", "dM", &PerformanceData::DM);
}

// Hides the Describe of its base, so the shared fields have to be brought in through Inherit.
void StatePerformanceData::Describe(FieldTable<StatePerformanceData>& table) {
    table.Inherit<PerformanceData>();
    table.Field("RSs", "rSs", &StatePerformanceData::RSs);
    table.Field("VSs", "vSs", &StatePerformanceData::VSs);
    table.Field("SFm", "sFm", &StatePerformanceData::SFm);
}

void AppLoadingPerformanceData::Describe(FieldTable<AppLoadingPerformanceData>& table) {
    table.Inherit<PerformanceData>();
    table.Field("IFl", "iFl", &AppLoadingPerformanceData::IFl);
}

void DeviceInfoData::Describe(FieldTable<DeviceInfoData>& table) {
    table.Field("DM", "dM", &DeviceInfoData::DM);
    table.Field("SW", "sW", &DeviceInfoData::SW);
    table.Field("SH", "sH", &DeviceInfoData::SH);
    table.Field("PT", "pT", &DeviceInfoData::PT);
    table.Field("PC", "pC", &DeviceInfoData::PC);
    table.Field("PF", "pF", &DeviceInfoData::PF);
    table.Field("SMs", "sMs", &DeviceInfoData::SMs);
    table.Field("GDn", "gDn", &DeviceInfoData::GDn);
    table.Field("GDv", "gDv", &DeviceInfoData::GDv);
    table.Field("GDt", "gDt", &DeviceInfoData::GDt);
    table.Field("GMs", "gMs", &DeviceInfoData::GMs);
    table.Field("GMt", "gMt", &DeviceInfoData::GMt);
    table.Field("GSl", "gSl", &DeviceInfoData::GSl);
    table.Field("MTs", "mTs", &DeviceInfoData::MTs);
    table.Field("SI", "sI", &DeviceInfoData::SI);
}

// This event has no ScreenMeasurement base and so lists its record itself, under the same "data"
// key that the other events use.
void PerformanceDeviceInfo::Describe(FieldTable<PerformanceDeviceInfo>& table) {
    table.Field("Data", "data", &PerformanceDeviceInfo::Data);
}

} // namespace Quenlo::Orvane
